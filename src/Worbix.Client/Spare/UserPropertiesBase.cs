namespace Worbix.Client;

/// <summary>The base class for properties that are stored on the device. They are encrypted like the player's other data.</summary>
public abstract class UserPropertiesBase<T> where T : UserPropertiesBase<T>, new()
{
    private static T? _instance;

    static UserPropertiesBase() => Host.Resetting += static () => _instance = null;

    public static T Instance
    {
        get
        {
            if (_instance is null)
            {
                _instance = new T();
                _instance.Init();
            }
            return _instance;
        }
    }

    protected IPersistence dataPersistence { get; private set; } = null!;

    public virtual void Init()
    {
        dataPersistence = new FilePersistence(Path.Combine(App.DataPath, "userproperties"), Skylance.SharedKey);
        Load();
    }

    public abstract void Load();

    public abstract bool Save();
}
