namespace Worbix.Ui;

public partial class ViewController
{
    /// <summary>Has no effect, because a window always runs at 60 frames a second.</summary>
    public ViewFramerate targetFramerate { get; set; } = ViewFramerate.Medium;
}

/// <summary>Frames per second, for devices that draw fewer of them to save power.</summary>
public enum ViewFramerate
{
    Low = 15,
    Medium = 30,
    High = 60,
}
