/*
 * Opens sample avatar screens and checks which cells can be worn, while the private Open hands the
 * controller a callback that collects the chosen ids in _chosen.
 */
using Worbix.Account;
using Worbix.Gallery;

namespace Worbix.Tests.Account;

public sealed class AvatarChoiceTests : GameTest
{
    private readonly List<int> _chosen = [];

    /// <summary>
    /// The cells are looked up on every read, so an empty result shows that the screen has closed.
    /// </summary>
    private AvatarButtonController[] Cells => [.. Host.Scenes.FindAll<AvatarButtonController>()];

    [Fact]
    public void Only_prizes_that_the_player_has_won_can_be_worn()
    {
        Open("Avatars that are prizes", AvatarSet.CampaignAvatars);
        var won = Assert.Single(Cells, cell => cell.IsAvailable);
        Assert.Same(won, Assert.Single(Cells, cell => cell.IsWorn));

        // A click on a prize that hasn't been won must not reach the callback.
        Host.Click(Cells.First(cell => !cell.IsAvailable).GetInChildren<Button>()!);
        Assert.Empty(_chosen);
        Host.Click(won.GetInChildren<Button>()!);
        Assert.Equal([won.avatarId], _chosen);
        Host.Advance(1);
        Assert.Empty(Cells);
    }

    [Fact]
    public void A_pack_that_is_bought_on_the_spot_opens_at_once()
    {
        Open("Avatars to buy", AvatarSet.HalloweenAvatars);
        Assert.All(Cells, cell => Assert.False(cell.IsAvailable));

        // This reports the purchase to the screen that is already open, whose cells must change
        // without being opened again.
        Host.Scenes.Find<SelectAvatarController>()!.FeatureUnlocked(GameFeature.AvatarPack1);
        Assert.All(Cells, cell => Assert.True(cell.IsAvailable));
    }

    private void Open(string screen, AvatarSet set)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(1);
        SelectAvatarController.Init((int)set, _chosen.Add);
    }
}
