using System.Text;

namespace Worbix.Wire;

/// <summary>
/// What a program writes to its console. The terminal may be closed meanwhile, or the disk full on which the log lies: the program goes
/// on without.
/// </summary>
public sealed class SafeOutput(TextWriter output) : TextWriter
{
    public override Encoding Encoding => output.Encoding;

    /// <summary>For this whole process.</summary>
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
            // Nobody is left to tell.
        }
    }
}
