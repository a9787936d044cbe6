/*
 * Identifies header buttons, so that a screen can list which ones HeaderController shows.
 */
namespace Worbix.Ui;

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
