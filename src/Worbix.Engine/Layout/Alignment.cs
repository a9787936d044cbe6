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
        /// <summary>How much of the spare room lies to the left and above.</summary>
        public Vector2 Fraction => new((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
    }
}
