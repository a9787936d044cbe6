/*
 * Walks through the deletion and the copy of a player's data by pressing rows and buttons, then
 * checks the texts on the screen and the requests that arrived. The constructor gives the status
 * request an empty reply, as it would be refused otherwise, and tests replace that reply to change
 * what the server knows. Open presses a row and runs the queue, so the status has arrived before
 * the test goes on.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class DataManagementTests : CentreTest
{
    private const string Status = "privacy/getPrivacyRequestStatus";
    private const string Remove = "privacy/requestDataRemoval";
    private const string Keep = "privacy/cancelDataRemoval";

    public DataManagementTests() => Answer(Status, new PrivacyResponse());

    [Fact]
    public void A_player_can_have_their_data_deleted_and_change_their_mind()
    {
        Open("Delete my data");
        Press("Delete my data");
        Press("Cancel");
        Assert.DoesNotContain(Remove, Requests);

        Press("Delete my data");
        Answer(Remove, new PrivacyResponse());
        // The status has to change together with the removal, since the view is compared again
        // once the queue has run. A deletion created now has its full 14 days left.
        Answer(Status, new PrivacyResponse { dataRemovalStatus = new() { state = "PENDING", timeCreated = Worbix.Wire.Utils.GetEpochTimestamp() } });
        Press("Confirm");
        // The view is closed and opened again before the queue runs, so the countdown has to come
        // from what the game itself remembers. After RunQueue the server's status must lead to the
        // same text.
        Host.Scenes.Find<RemoveDataView>()!.Close();
        Press("Delete my data");
        Assert.True(Shows("14 days left. Then your data is deleted."));
        RunQueue();
        Assert.Contains(Remove, Requests);
        Assert.True(Shows("14 days left. Then your data is deleted."));

        Answer(Keep, new PrivacyResponse());
        // A status that is still PENDING would mean that the deletion goes on, so it is emptied
        // along with the cancellation.
        Answer(Status, new PrivacyResponse());
        Press("Keep my data");
        RunQueue();
        Assert.Contains(Keep, Requests);
        Assert.False(Shows("14 days left. Then your data is deleted."));
    }

    [Fact]
    public void A_copy_is_only_sent_to_an_email_address_and_a_refusal_is_told()
    {
        // With IsShowcase set, the copy goes to an address that the player enters. Without it the
        // copy becomes a file, as a later test shows.
        Outside.IsShowcase = true;
        Open("Get a copy");
        // Pressed before an address is entered. The single request at the end proves that this
        // press queued nothing.
        Press("OK");
        var field = Host.Scenes.FindAll<TextField>().Last();
        field.Text = "juniper@example.com";
        Assert.Empty(Requests.FindAll(path => path == "privacy/requestDataDump"));
        Press("OK");
        // The text appears before the queue has run. No reply is set for this request, so the
        // server refuses it and the text has to go again.
        Assert.True(Shows("You don't have to do anything."));
        RunQueue();
        Assert.Single(Requests, "privacy/requestDataDump");
        Assert.False(Shows("You don't have to do anything."));
    }

    [Fact]
    public void The_password_of_a_copy_is_shown_once_it_is_ready()
    {
        Answer(Status, new PrivacyResponse { dataRequestStatus = new() { state = "READY", email = "juniper@example.com", password = "maple" } });
        Open("Get a copy");
        Assert.True(Shows("Password: maple"));
    }

    [Fact]
    public void Without_email_the_copy_is_saved_among_the_documents()
    {
        Answer("privacy/requestDataDump", new PrivacyResponse { dataRequestStatus = new() { state = "READY", password = "maple", archive = [1, 2, 3] } });
        Open("Get a copy");
        Assert.False(Shows("Enter your email address."));
        Press("OK");
        RunQueue();

        var status = Host.Scenes.FindAll<RichLabel>().Single(static label => label.Text.EndsWith("Password: maple")).Text;
        // The label holds the path on its first line and the password at its end, so the path is
        // all that stands before the first line break.
        var path = status[..status.IndexOf('\n')];
        Assert.Equal([1, 2, 3], File.ReadAllBytes(path));
        // Deleted before the folder is listed, so that the list below holds only files that were
        // there otherwise.
        File.Delete(path);

        // If the player closes the view before the copy arrives, nothing is saved: the copy needs a password, which only this view shows.
        var others = Directory.GetFiles(Path.GetDirectoryName(path)!);
        var view = Host.Scenes.Find<RequestDataView>()!;
        view.Close();
        Press("Get a copy", "OK");
        view.Close();
        RunQueue();
        Assert.Equal(others, Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    /// <summary>
    /// 13 * 24 + 1 hours are 13 days and one hour. That leaves 23 of the 336 hours, and a begun day
    /// counts as 1. After 15 days the result is 0, not -1.
    /// </summary>
    [Theory]
    [InlineData(0, 14)]
    [InlineData(13 * 24 + 1, 1)]
    [InlineData(15 * 24, 0)]
    public void Begun_days_count(int hoursAgo, int days)
    {
        var clock = new FixedClock();
        var model = new RemoveDataModel(Centre.PrivacyManager, new FilePersistence(App.DataPath, new byte[32]), clock);
        // As long as no start is known, the full time remains.
        Assert.Equal(14, model.GetNumberOfDaysRemaining());
        model.UpdateDataRemovalProcessingTime(new DateTimeOffset(clock.UtcNow.AddHours(-hoursAgo)).ToUnixTimeMilliseconds());
        Assert.Equal(days, model.GetNumberOfDaysRemaining());
    }

    private void Open(string row)
    {
        TovCenter.DataManagement.Open(Language.EN_US);
        Press(row);
        RunQueue();
    }

    /// <summary>
    /// Gives the same instant at each reading, so the test and the model count from the same now.
    /// The UTC kind keeps DateTimeOffset from applying the local time zone.
    /// </summary>
    private sealed class FixedClock : IDateTime
    {
        public DateTime UtcNow { get; } = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);
    }
}
