/*
 * Splits a 64-bit number over two 32-bit preferences with suffixed keys, and joins them again on
 * reading.
 */
namespace Worbix.Foundation;

/// <summary>64-bit preferences, kept as two halves.</summary>
public static class PreferencesExtensions
{
    extension(Preferences)
    {
        public static long GetLong(string key, long fallback = 0)
        {
            // Without the uint cast a low half stored as -1 would sign-extend and overwrite the
            // high half with ones.
            var low = (uint)Preferences.GetInt(key + "_lowBits", (int)(fallback & 0xFFFFFFFF));
            long high = Preferences.GetInt(key + "_highBits", (int)(fallback >> 32));
            return high << 32 | low;
        }

        public static void SetLong(string key, long value)
        {
            Preferences.SetInt(key + "_lowBits", (int)value);
            Preferences.SetInt(key + "_highBits", (int)(value >> 32));
        }

        public static bool HasLong(string key) => Preferences.Has(key + "_lowBits");
    }
}
