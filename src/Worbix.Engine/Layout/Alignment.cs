using System.Numerics;

namespace Worbix.Engine;

public enum Alignment
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    Left,
    Centre,
    Right,
    LowerLeft,
    LowerCentre,
    LowerRight,
}

internal static class Alignments
{
    extension(Alignment alignment)
    {
        /// <summary>How much of the free space is to the left and above, from 0 to 1.</summary>
        public Vector2 Fraction => new((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
    }
}
