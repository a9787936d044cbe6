using System.Text;

namespace Worbix.Wire;

/// <summary>
/// A program's output to its console. When the terminal was closed, or the disk with the log is full, the program goes on without output.
/// </summary>
public sealed class SafeOutput(TextWriter output) : TextWriter
{
    public override Encoding Encoding => output.Encoding;

    /// <summary>Protects all output of this process in this way.</summary>
    public static void Use()
    {
        Console.SetOut(new SafeOutput(Console.Out));
        Console.SetError(new SafeOutput(Console.Error));
    }

    public override void Write(char letter) => Write($"{letter}");

    public override void Write(string? text)
    {
        try
        {
            output.Write(text);
        }
        catch (IOException)
        {
            // The output is lost. There is no place left to report that.
        }
    }
}
