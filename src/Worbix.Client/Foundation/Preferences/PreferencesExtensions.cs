namespace Worbix.Client;

/// <summary>Adds two types of preferences: 64-bit numbers, which are stored as two halves, and lists of texts.</summary>
public static class PreferencesExtensions
{
    /// <summary>A stored list of texts begins with this byte. Then come the lengths of all texts, and then the texts.</summary>
    private const byte TextList = 3;

    extension(Preferences)
    {
        public static long GetLong(string key, long fallback = 0)
        {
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

        /// <summary>Returns the stored list. It is empty if no list is stored.</summary>
        public static List<string> GetTexts(string key)
        {
            if (Preferences.GetText(key).Split('|', 2) is not [var head, var texts])
            {
                return [];
            }

            var lengths = new byte[head.Length];
            if (!Convert.TryFromBase64String(head, lengths, out var count) || count == 0 || lengths[0] != TextList)
            {
                return [];
            }

            var list = new List<string>(count - 1);
            var start = 0;
            foreach (var length in lengths.AsSpan(1, count - 1))
            {
                if (start + length > texts.Length)
                {
                    return [];
                }
                list.Add(texts.Substring(start, length));
                start += length;
            }
            return list;
        }

        /// <param name="texts">The texts to store. No text may be longer than 255 characters.</param>
        public static void SetTexts(string key, IReadOnlyCollection<string> texts)
        {
            var lengths = texts.Select(static text => checked((byte)text.Length));
            Preferences.SetText(key, $"{Convert.ToBase64String([TextList, .. lengths])}|{string.Concat(texts)}");
        }
    }
}
