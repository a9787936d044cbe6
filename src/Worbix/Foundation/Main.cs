namespace Worbix.Foundation;

/// <summary>What runs before the first scene, in this order.</summary>
public static class Main
{
    /// <summary>A failed service is reported, and the game goes on without the ones behind it.</summary>
    public static async void MainMethod() => await Tov.Core.Services.Services.Init();
}
