namespace Worbix.Wire.Tests;

public sealed class SafeOutputTests
{
    [Fact]
    public void A_line_for_a_full_disk_is_lost_and_nothing_else()
    {
        var disk = new Disk();
        var output = new SafeOutput(disk);
        output.WriteLine("one");
        disk.IsFull = true;
        output.WriteLine("two");
        disk.IsFull = false;
        output.WriteLine("three");
        Assert.Equal($"one{disk.NewLine}three{disk.NewLine}", disk.ToString());
    }

    private sealed class Disk : StringWriter
    {
        public bool IsFull { get; set; }

        public override void Write(string? value)
        {
            if (IsFull)
            {
                throw new IOException("No space left on device");
            }
            base.Write(value);
        }
    }
}
