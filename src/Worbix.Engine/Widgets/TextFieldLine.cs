using System.Globalization;
using System.Text;

namespace Worbix.Engine;

/// <summary>A line of text with a caret and a selection, and the methods that edit them.</summary>
internal sealed class TextFieldLine
{
    private readonly Stack<(string Text, int Caret)> _undone = new();
    private readonly Stack<(string Text, int Caret)> _done = new();
    private bool _isTyping;

    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The end of the selection that lies opposite the caret. When nothing is selected, it is the caret's place.</summary>
    public int Anchor { get; private set; }

    public int MaxLength { get; set; } = 2000;

    public Func<string, int, char, char>? Validate { get; set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[Start..End];

    /// <summary>Replaces the whole text. The player can't undo this.</summary>
    public void Set(string text)
    {
        text = OneLine(text);
        Text = text.Length > MaxLength ? text[..Boundary(text, MaxLength)] : text;
        Caret = Anchor = Text.Length;
        _done.Clear();
        _undone.Clear();
        _isTyping = false;
    }

    /// <summary>Replaces the selection by typed or pasted text, without the characters that aren't allowed.</summary>
    public void Insert(string typed)
    {
        var (text, at) = (Text.Remove(Start, End - Start), Start);
        foreach (var letter in OneLine(typed).EnumerateRunes())
        {
            var allowed = Allowed(text, at, letter);
            if (allowed.Length > 0 && text.Length + allowed.Length <= MaxLength)
            {
                text = text.Insert(at, allowed);
                at += allowed.Length;
            }
        }
        // If none of the typed characters is allowed, the selection isn't replaced.
        if (at > Start)
        {
            Change(text, at, isTyping: typed.Length == 1 && Start == End && typed != " ");
        }
    }

    public void Delete(bool forward, bool word)
    {
        if (Start == End && !forward && !word && Caret > 0 && TextReader.MayJoin(Text[Caret - 1]))
        {
            // Vowel signs are typed after their letter, and taken back one by one.
            Place(Caret - 1, selects: true);
        }
        else if (Start == End)
        {
            Move(forward, word, selects: true);
        }
        DeleteSelection();
    }

    public void DeleteSelection()
    {
        if (Start != End)
        {
            Change(Text.Remove(Start, End - Start), Start, isTyping: false);
        }
    }

    public void Move(bool forward, bool word, bool selects)
    {
        if (Start != End && !selects && !word)
        {
            Place(forward ? End : Start);
            return;
        }
        Place(word ? WordEdge(Caret, forward) : Neighbour(Caret, forward), selects);
    }

    public void Place(int caret, bool selects = false)
    {
        Caret = Math.Clamp(caret, 0, Text.Length);
        Anchor = selects ? Anchor : Caret;
        _isTyping = false;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void SelectWord(int at)
    {
        var (start, end) = (at, at);
        while (start > 0 && IsWord(start - 1))
        {
            start--;
        }
        while (end < Text.Length && IsWord(end))
        {
            end++;
        }
        (Anchor, Caret) = (start, end);
    }

    public void Undo() => Exchange(_done, _undone);

    public void Redo() => Exchange(_undone, _done);

    private void Exchange(Stack<(string Text, int Caret)> from, Stack<(string Text, int Caret)> to)
    {
        if (from.TryPop(out var state))
        {
            to.Push((Text, Caret));
            (Text, Caret, Anchor, _isTyping) = (state.Text, state.Caret, state.Caret, false);
        }
    }

    private void Change(string text, int caret, bool isTyping)
    {
        // Letters typed in a row are undone together.
        if (!(isTyping && _isTyping))
        {
            _done.Push((Text, Anchor));
        }
        _undone.Clear();
        (Text, Caret, Anchor, _isTyping) = (text, caret, caret, isTyping);
    }

    private string Allowed(string text, int at, Rune letter)
    {
        var typed = letter.ToString();
        if (Rune.IsControl(letter))
        {
            return "";
        }
        if (Validate is not { } validate)
        {
            return typed;
        }
        Span<char> allowed = stackalloc char[typed.Length];
        for (var i = 0; i < typed.Length; i++)
        {
            allowed[i] = validate(text, at, typed[i]);
        }
        return allowed.Contains('\0') ? "" : allowed.ToString();
    }

    private static string OneLine(string text) => text.TrimEnd('\r', '\n').ReplaceLineEndings(" ").Replace('\t', ' ');

    /// <summary>The next place for the caret. It is never inside a letter that consists of several characters.</summary>
    private int Neighbour(int from, bool forward)
    {
        if (forward)
        {
            return from + StringInfo.GetNextTextElementLength(Text, Math.Min(from, Text.Length));
        }
        return from == 0 ? 0 : Boundary(Text, from - 1);
    }

    /// <summary>The beginning of the letter that contains this position. A letter can consist of several characters.</summary>
    private static int Boundary(string text, int at)
    {
        var place = 0;
        while (place < at && place + StringInfo.GetNextTextElementLength(text, place) is var next && next <= at)
        {
            place = next;
        }
        return place;
    }

    private int WordEdge(int from, bool forward)
    {
        if (forward)
        {
            while (from < Text.Length && IsWord(from))
            {
                from++;
            }
            while (from < Text.Length && !IsWord(from))
            {
                from++;
            }
            return from;
        }
        while (from > 0 && !IsWord(from - 1))
        {
            from--;
        }
        while (from > 0 && IsWord(from - 1))
        {
            from--;
        }
        return from;
    }

    private bool IsWord(int at) => !char.IsWhiteSpace(Text[at]) && !char.IsPunctuation(Text[at]);
}
