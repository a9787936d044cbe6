/*
 * Checks that a version below the required one is covered by a layer with a button, and that this
 * button quits the program when there is no page to update from.
 */
using Worbix.Account;

namespace Worbix.Tests.Account;

public sealed class ForceUpdateTests : GameTest
{
    /// <summary>
    /// The version is static, so it is kept here and put back in Dispose for the tests that follow.
    /// </summary>
    private readonly string _version = App.Version;
    private readonly ForceUpdate _update = new();

    public ForceUpdateTests()
    {
        LocalizationManager.Init();
        Host.Scenes.Active.Add(new Layer().With(_update));
        Host.Frame();
    }

    public override void Dispose()
    {
        App.Version = _version;
        base.Dispose();
    }

    [Theory]
    [InlineData("3.4.1", "3.4.1", true)]
    [InlineData("3.4.1", "3.4.2", false)]
    [InlineData("3.4.1", "3.5", false)]
    [InlineData("3.4", "3.4.0", false)]
    [InlineData("3.10", "3.9.9", true)]
    [InlineData("3.4.1", null, true)]
    [InlineData("3.4.1", "soon", true)]
    public void A_version_below_the_required_one_is_covered(string own, string? required, bool runs)
    {
        App.Version = own;

        // Parts compare as numbers, so 3.10 is above 3.9.9, and a missing part counts as lower
        // than 0. A required version that is null or unreadable blocks nobody.
        Assert.Equal(runs, _update.CheckForceUpdate(new ForceUpdateSettings { androidVersion = required, androidFreeStore = "" }));
        Assert.Equal(!runs, _update.GetInChildren<Button>() is not null);
    }

    [Fact]
    public void Without_a_page_to_update_from_the_button_quits()
    {
        Assert.True(_update.CheckForceUpdate(null));
        _update.ForceUpgradeRequested();
        Host.Click(_update.GetInChildren<Button>()!);

        Assert.True(Host.IsQuitting);
    }
}
