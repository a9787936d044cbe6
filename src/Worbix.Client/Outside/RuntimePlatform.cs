namespace Worbix.Client;

/// <summary>The numbers that scenes and campaigns know platforms by.</summary>
public enum RuntimePlatform
{
    Android = 11,
    Web = 17,
}
