using Worbix.Words;

namespace Worbix.Account;

/// <summary>Shows the flag and the name of the language that the figures below are about.</summary>
internal sealed class LanguageLine : BehaviourBase
{
    /// <summary>The number of the flag for "all languages".</summary>
    private const int AllLanguages = 13;

    private readonly Picture _flag = new() { KeepsAspect = true };
    private readonly PlainLabel _name = Text("", Styles.Count);

    public LanguageLine() => this.With(_flag.At(56, 10, 56, 56), _name.At(128, 10, 500, 56));

    public void Show(int language) => Show(language, BoardConstants.GetLanguageStringForIndex(language));

    public void ShowAll() => Show(AllLanguages, Localize("STATS_LABEL_ALL_LANGUAGES"));

    private void Show(int flag, string name) => (_flag.Sprite, _name.Text) = (SpriteManager.GetFlagFromLanguage(flag), name);
}
