namespace Tov.Core.Tracking;

/// <summary>One value of an event, as the text that it travels as.</summary>
/// <param name="dataValid">False when the value broke one of its rules; it is sent all the same.</param>
public sealed record TrackedVariable(string key, string value, bool dataValid = true);
