namespace Worbix.Ui;

public enum GameResult
{
    Won,
    Lost,
    Draw,
    PlayerResigned,
    OpponentResigned,
}

public sealed class GameResultAlertData : ChoiceAlertData
{
    public GameResult GameResult { get; init; }

    /// <summary>Null means the usual title for the <see cref="GameResult"/>.</summary>
    public string? Title { get; init; }

    /// <summary>Null means the usual text for the <see cref="GameResult"/>.</summary>
    public string? BodyText { get; init; }

    public bool ConfirmIsInteractable { get; init; } = true;

    /// <summary>Begins a game with a random opponent. If this is null, the alert doesn't offer such a game.</summary>
    public Action? OnNewGame { get; init; }
}

/// <summary>An alert with a message and two buttons. An empty title or body isn't shown.</summary>
public sealed class MessageChoiceAlertData : ChoiceAlertData
{
    /// <summary>True if the player loses something by confirming. "Cancel" is then the main button.</summary>
    public bool IsWarning { get; init; }

    /// <summary>A task that starts when the player confirms. The alert shows that the task is running, and closes when the task has ended.</summary>
    public Func<Task>? WaitsFor { get; init; }

    public string titleText { get; init; } = "";

    public string bodyText { get; init; } = "";

    public string confirmButtonText { get; init; } = "";

    public string cancelButtonText { get; init; } = Localize("Cancel");

    /// <summary>A sign before the text of the confirming button, such as the currency in which the player pays.</summary>
    public Sprite? ConfirmIcon { get; init; }
}

/// <summary>An alert with three choices. The callback gets the text of the player's choice.</summary>
public sealed class MultipleChoiceAlertData : ChoiceAlertData
{
    public Action<string>? OnConfirmChoice { get; init; }

    public string titleText { get; init; } = "";

    public string descriptionText { get; init; } = "";

    public string choice1Text { get; init; } = "";

    public string choice2Text { get; init; } = "";

    public string choice3Text { get; init; } = "";

    public string cancelButtonText { get; init; } = "";
}

/// <summary>An alert with any number of choices. The callback gets the index of the player's choice.</summary>
public sealed class MultipleChoiceAlertDataGeneric : ChoiceAlertData
{
    public Action<int>? OnConfirmChoice { get; init; }

    public string TitleText { get; init; } = "";

    public string DescriptionText { get; init; } = "";

    public string[] Choices { get; init; } = [];

    public string CancelButtonText { get; init; } = "";
}

public sealed class SingleButtonAlertData : ChoiceAlertData
{
    public string m_titleText { get; init; } = "";

    public string m_bodyText { get; init; } = "";

    public string m_confirmButtonText { get; init; } = "";
}
