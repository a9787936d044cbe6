using System.Text;

namespace Worbix.Wire;

/// <summary>Writes to the program's console. If the terminal was closed or the disk is full, the program continues without output.</summary>
public sealed class SafeOutput(TextWriter output) : TextWriter
{
    public override Encoding Encoding => output.Encoding;

    /// <summary>Uses this class for all output of this process.</summary>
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
        // The second exception means that the program was started with its output closed.
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The output is lost, and there is no other place to report this.
        }
    }
}
