namespace Worbix.Ui;

public interface ITreeElement<out T>
{
    T? Parent { get; }

    IEnumerable<T> Children { get; }
}

public static class ITreeElementExtensions
{
    /// <summary>Returns the root, then its children, then their children. An element's children are read only after it has been returned.</summary>
    public static IEnumerable<T> ElementsByLevel<T>(this T root) where T : ITreeElement<T>
    {
        var waiting = new Queue<T>([root]);
        while (waiting.TryDequeue(out var element))
        {
            yield return element;
            foreach (var child in element.Children.Where(child => child is not null))
            {
                waiting.Enqueue(child);
            }
        }
    }
}
