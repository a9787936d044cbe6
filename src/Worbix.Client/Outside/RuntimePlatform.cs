namespace Worbix.Client;

/// <summary>The platforms, with the numbers that scenes and campaigns use for them.</summary>
public enum RuntimePlatform
{
    Android = 11,
    Web = 17,
}
