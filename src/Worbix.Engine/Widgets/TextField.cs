using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>One line of typed text, edited as on any desktop.</summary>
public sealed class TextField : Widget, IKeyReceiver, IPointerDown, IDragged
{
    private const float BlinkTime = 0.5f;
    private const float DoubleClickTime = 0.4f;

    private readonly TextFieldFace _face;
    private bool _isEdited;
    private double _pressedAt = double.NegativeInfinity;

    public TextField()
    {
        _face = new TextFieldFace(this, Line);
        Object.Add(_face);
    }

    public event Action<string>? Changed;

    /// <summary>Raised when the player presses Enter. Without a handler, the field doesn't use the key, so that it can have another effect.</summary>
    public event Action<string>? Submitted;

    /// <summary>The field lost the focus or its text was submitted.</summary>
    public event Action<string>? EditEnded;

    public event Action<bool>? FocusChanged;

    public string Text
    {
        get => Line.Text;
        set => Edit(value ?? "", static (line, text) => line.Set(text));
    }

    public string Placeholder { get; set => Show(ref field, value); } = "";

    /// <summary>In characters. The rest of a longer text is left out, because a pasted book would hold up the game.</summary>
    public int MaxLength
    {
        get => Line.MaxLength;
        set => Line.MaxLength = value;
    }

    public bool IsPassword { get; set => Show(ref field, value); }

    /// <summary>Returns the character to insert, or '\0' for none. Its parameters: (text so far, position, typed character).</summary>
    public Func<string, int, char, char>? Validate
    {
        get => Line.Validate;
        set => Line.Validate = value;
    }

    /// <summary>
    /// True for texts that players write in several steps, such as a message. When the player returns to the field, the caret is where it was. In
    /// other fields, the whole text is then selected.
    /// </summary>
    public bool KeepsCaret { get; set; }

    /// <summary>The field that gets the focus after Tab.</summary>
    public TextField? Next { get; set; }

    public TextStyle Style { get; set => Show(ref field, value); } = new(36);

    public Alignment Alignment { get; set => Show(ref field, value); } = Alignment.Left;

    public SKColor CaretColour { get; set => Show(ref field, value); } = SKColors.White;

    /// <summary>The colour of the letters. The placeholder and the selection have paler versions of it.</summary>
    public SKColor Colour
    {
        get => _face.Colour;
        set => _face.Colour = value;
    }

    public bool HasFocus { get; private set; }

    internal TextFieldLine Line { get; } = new();

    bool IPointerListener.IsListening => IsUsable;

    public void Focus()
    {
        if (IsUsable && IsActiveAndEnabled)
        {
            Host.Current.Keyboard.Focus = this;
        }
    }

    public void Blur()
    {
        if (HasFocus)
        {
            Host.Current.Keyboard.Focus = null;
        }
    }

    protected override void OnUseChanged()
    {
        if (!IsUsable)
        {
            Blur();
        }
    }

    protected internal override void OnDisabled() => Blur();

    // ---- keys

    void IKeyReceiver.FocusGained()
    {
        HasFocus = _isEdited = true;
        if (!KeepsCaret)
        {
            Line.SelectAll();
        }
        ShowCaret();
        Guard.Raise(FocusChanged, true);
    }

    void IKeyReceiver.FocusLost()
    {
        HasFocus = false;
        Line.Place(Line.Caret);
        CancelInvoke(Blink);
        Invalidate();
        EndEdit();
        Guard.Raise(FocusChanged, false);
    }

    void IKeyReceiver.Typed(string text) => Edit(text, static (line, typed) => line.Insert(typed));

    bool IKeyReceiver.KeyPressed(Key key, KeyModifiers modifiers)
    {
        var selects = modifiers.HasFlag(KeyModifiers.Shift);
        var hasCommand = modifiers.HasFlag(KeyModifiers.Command);
        var word = hasCommand || modifiers.HasFlag(KeyModifiers.Alt);
        if (_face.IsRightToLeft)
        {
            // In Hebrew and Arabic, the next letter stands at the left.
            key = key switch { Key.Left => Key.Right, Key.Right => Key.Left, _ => key };
        }
        switch (key)
        {
            case Key.Left or Key.Right when (IsPassword && word) || (hasCommand && OperatingSystem.IsMacOS()):
            case Key.Home or Key.End:
                Line.Place(key is Key.Right or Key.End ? Text.Length : 0, selects);
                break;
            case Key.Left or Key.Right:
                Line.Move(key == Key.Right, word, selects);
                break;
            case Key.Backspace or Key.Delete:
                Edit((Forward: key == Key.Delete, Word: word && !IsPassword), static (line, x) => line.Delete(x.Forward, x.Word));
                break;
            case Key.Enter:
                var isAwaited = Submitted is not null;
                Guard.Raise(Submitted, Text);
                EndEdit();
                return isAwaited;
            case Key.Tab when Next is { IsUsable: true, IsActiveAndEnabled: true } next && !selects:
                next.Focus();
                return true;
            case Key.A or Key.C or Key.X or Key.V or Key.Y or Key.Z when hasCommand:
                Command(key, selects);
                break;
            case Key.Space or Key.A or Key.C or Key.X or Key.V or Key.Y or Key.Z:
                // The field uses this key, but not here: the letter also arrives as typed text, which inserts it.
                return true;
            default:
                return false;
        }
        ShowCaret();
        return true;
    }

    private void Command(Key key, bool isShifted)
    {
        if (key is Key.C or Key.X && !IsPassword && Line.Selected.Length > 0)
        {
            App.Clipboard = Line.Selected;
        }
        switch (key)
        {
            case Key.A:
                Line.SelectAll();
                break;
            case Key.X when !IsPassword:
                Edit(0, static (line, _) => line.DeleteSelection());
                break;
            case Key.V:
                Edit(App.Clipboard, static (line, text) => line.Insert(text));
                break;
            case Key.Y:
            case Key.Z when isShifted:
                Edit(0, static (line, _) => line.Redo());
                break;
            case Key.Z:
                Edit(0, static (line, _) => line.Undo());
                break;
        }
    }

    private void EndEdit()
    {
        if (_isEdited)
        {
            _isEdited = false;
            Guard.Raise(EditEnded, Text);
        }
    }

    private void Edit<T>(T argument, Action<TextFieldLine, T> edit)
    {
        var before = Text;
        edit(Line, argument);
        ShowCaret();
        if (Text != before)
        {
            _isEdited = HasFocus;
            Guard.Raise(Changed, Text);
        }
    }

    // ---- pointer

    bool IDragged.WantsDrag(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y);

    void IPointerDown.PointerDown(PointerEvent pointer)
    {
        Focus();
        var at = IndexAt(pointer);
        var now = Host.Current.Clock.Now;
        if (now - _pressedAt < DoubleClickTime && !IsPassword)
        {
            Line.SelectWord(at);
        }
        else
        {
            Line.Place(at);
        }
        _pressedAt = now;
        ShowCaret();
    }

    void IDragged.DragBegan(PointerEvent pointer) { }

    void IDragged.Dragged(PointerEvent pointer)
    {
        Line.Place(IndexAt(pointer), selects: true);
        ShowCaret();
    }

    void IDragged.DragEnded(PointerEvent pointer) { }

    private int IndexAt(PointerEvent pointer) => _face.IndexAt(Box.WorldToLocal(pointer.Position).X - Box.Min.X);

    /// <summary>Makes the caret visible at once after a movement.</summary>
    private void ShowCaret()
    {
        _face.ShowsCaret = true;
        Invalidate();
        if (HasFocus)
        {
            CancelInvoke(Blink);
            InvokeRepeating(Blink, BlinkTime, BlinkTime);
        }
    }

    private void Blink()
    {
        _face.ShowsCaret = !_face.ShowsCaret;
        Invalidate();
    }

    private void Show<T>(ref T field, T value)
    {
        field = value;
        Invalidate();
    }
}
