namespace Worbix.Engine;

/// <summary>One line of typed text, edited as on any desktop.</summary>
public sealed class TextField : Component
{
    public event Action<string>? Changed;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;

    /// <summary>The field lost the focus or its text was submitted.</summary>
    public event Action<string>? EditEnded;

    public event Action<bool>? FocusChanged;

    public string Text { get; set; } = "";

    public string Placeholder { get; set; } = "";

    /// <summary>0: no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsPassword { get; set; }

    public bool IsInteractable { get; set; } = true;

    /// <summary>Gives the character to insert, or '\0' for none: (text so far, position, typed character).</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>Where Tab goes.</summary>
    public TextField? Next { get; set; }

    public bool HasFocus { get; private set; }

    public void Focus()
    {
    }

    public void Blur()
    {
        HasFocus = false;
        Changed?.Invoke(Text);
        Submitted?.Invoke(Text);
        EditEnded?.Invoke(Text);
        FocusChanged?.Invoke(HasFocus);
    }
}
