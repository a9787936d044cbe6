namespace Worbix.Engine;

internal static class Fields
{
    /// <summary>Stores a value in a field. False if the field already had this value, so that nothing needs to be updated.</summary>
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
