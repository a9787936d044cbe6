/*
 * Tests how a JsonView turns a JSON tree into views by means of templates, and what remains if
 * some nodes are faulty. TextOnly is the smallest possible view, and its parameters refuse an
 * empty text. The test sets up the same tree twice and then compares the views that were
 * initialised with those that failed.
 */
namespace Worbix.Tests.Ui;

public sealed class JsonViewTests : GameTest
{
    /// <summary>
    /// Three of the five children fail: one has an empty text, one an unknown type and one no type.
    /// Their own children would be valid, but must go with them. The last child has no parameters
    /// and is valid.
    /// </summary>
    private const string Tree = """
        {
          "ViewType": "text", "Parameters": { "Text": "root" }, "Children": [
            { "ViewType": "text", "Parameters": { "Text": "a" }, "Children": [{ "ViewType": "text", "Parameters": { "Text": "c" } }] },
            { "ViewType": "text", "Parameters": { "Text": "" }, "Children": [{ "ViewType": "text" }] },
            { "ViewType": "unknown", "Children": [{ "ViewType": "text" }] },
            { "ViewType": "", "Children": [{ "ViewType": "text" }] },
            { "ViewType": "text" }]
        }
        """;

    [Fact]
    public void A_tree_is_built_without_the_views_that_fail_and_what_is_below_them()
    {
        var view = Host.Scenes.Active.Add(new JsonView());
        var parameters = new JsonView.Parameters
        {
            Json = Tree,
            ViewPrefabMap = new ViewPrefabMap(new AssetMapItem("text", new Template<View>(static () => new TextOnly()))),
        };
        view.Setup(parameters);
        // The second call must replace the first tree, or the view would have two roots.
        view.Setup(parameters);
        Host.Frame();

        var root = Assert.Single(view.Children);
        // The order goes level by level, so "c", the child of "a", comes last. These are also the
        // four entries in Views.
        Assert.Equal(["root", "a", "?", "c"], root.ElementsByLevel().Cast<TextOnly>().Where(text => text.Initialized).Select(text => text._parameters.Text));
        Assert.Equal(4, view.Views.Count);
        // The view with the empty text was created before its check failed, so it remains below
        // the root, inactive and with the reason in its name. The nodes without a matching
        // template leave nothing behind.
        var failed = Assert.Single(root.Children, child => !child.Initialized);
        Assert.False(failed.Object.IsActive);
        Assert.EndsWith("are NOT valid.)", failed.Object.Name);
        Assert.Same(root, failed.Parent);
    }

    private sealed class TextOnly : View<TextOnly.Parameters>
    {
        public override SceneObject ChildContainer => Object;

        public override void Setup()
        {
        }

        public sealed class Parameters : IValidatedParameters
        {
            /// <summary>
            /// This default is valid, so a node without parameters still becomes a view and shows
            /// up as "?" in the test.
            /// </summary>
            public string Text { get; set; } = "?";

            public string InvalidReason => "There is no text.";

            public bool IsValid() => Text.Length > 0;
        }
    }
}
