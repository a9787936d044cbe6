namespace Worbix.Client;

/// <summary>Reads lists that are stored as the ids of their items.</summary>
internal static class CachedLists
{
    extension(TessaryCache cache)
    {
        /// <summary>Returns the items with these ids. Items that aren't in the cache any more are left out.</summary>
        public List<T> GetCacheEntries<T>(IEnumerable<object> ids)
            where T : CachedResponse
        {
            var entries = new List<T>();
            foreach (var id in ids)
            {
                if (cache.GetCacheEntry<T>(id) is { } entry)
                {
                    entries.Add(entry);
                }
                else
                {
                    Debug.LogWarning($"{typeof(T).Name} {id} was not found in the cache");
                }
            }
            return entries;
        }
    }
}
