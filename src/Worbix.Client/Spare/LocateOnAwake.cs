namespace Worbix.Client;

/// <summary>Registers a component in the <see cref="Locator"/> while this object is active.</summary>
public sealed class LocateOnAwake : Component
{
    public Component? m_Component { get; init; }

    protected override void OnCreated()
    {
        if (m_Component is null)
        {
            throw new NullReferenceException($"m_Componentin {Object.Name}");
        }
        Locator.Add(m_Component.GetType(), m_Component);
    }

    protected override void OnDisabled()
    {
        if (m_Component is not null)
        {
            Locator.Remove(m_Component.GetType());
        }
    }
}
