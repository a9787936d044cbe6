namespace Worbix.Ui;

public abstract class TextView : BehaviourBase
{
    public abstract void SetText(string text);
}

/// <summary>Shows the text on this object's label.</summary>
public sealed class EngineTextView : TextView
{
    public override void SetText(string text) => Get<Label>()!.Text = text;
}

/// <summary>Finds pictures by their names in the JSON.</summary>
public sealed class ViewSpriteMap(params IEnumerable<AssetMapItem> items) : AssetMap<Sprite>(items);
