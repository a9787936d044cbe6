namespace Worbix.Engine;

internal static class Fields
{
    /// <summary>Stores a value; false when it was there already, so that nothing has to follow it.</summary>
    public static bool Replace<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
        {
            return false;
        }
        field = value;
        return true;
    }
}
