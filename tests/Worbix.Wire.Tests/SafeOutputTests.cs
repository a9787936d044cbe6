/*
 * Checks that SafeOutput drops a line when the writer beneath it throws, without passing the
 * exception on, and that it writes again once the fault is gone.
 */
namespace Worbix.Wire.Tests;

public sealed class SafeOutputTests
{
    public static TheoryData<Exception> Faults => [new IOException("No space left on device"), new UnauthorizedAccessException()];

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_line_that_cannot_be_written_is_lost_and_nothing_else(Exception fault)
    {
        var disk = new Disk();
        var output = new SafeOutput(disk);
        output.WriteLine("one");
        disk.Fault = fault;
        output.WriteLine("two");
        disk.Fault = null;
        output.WriteLine("three");
        Assert.Equal($"one{disk.NewLine}three{disk.NewLine}", disk.ToString());
    }

    private sealed class Disk : StringWriter
    {
        public Exception? Fault { get; set; }

        /// <summary>
        /// The check comes before the base call, so a failed write leaves no text in the buffer
        /// that the test compares.
        /// </summary>
        public override void Write(string? value)
        {
            if (Fault is not null)
            {
                throw Fault;
            }
            base.Write(value);
        }
    }
}
