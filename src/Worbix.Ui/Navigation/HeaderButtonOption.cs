namespace Worbix.Ui;

/// <summary>The buttons that a screen can show in the header.</summary>
public enum HeaderButtonOption
{
    Back,
    Store,
    Settings,
    Done,
    Next,
    Save,
    Chat,
    Language,
    Time,
    InkGained,
    PracticeDone,
    CampaignShare,
    EditProfile,
    Block,
    GameZoom,
}
