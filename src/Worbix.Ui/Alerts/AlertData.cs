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

    /// <summary>Replaces the usual title of this result.</summary>
    public string? Title { get; init; }

    /// <summary>Replaces the usual text of this result.</summary>
    public string? BodyText { get; init; }

    public bool ConfirmIsInteractable { get; init; } = true;
}

/// <summary>A message and two buttons. An empty title or body is left out.</summary>
public sealed class MessageChoiceAlertData : ChoiceAlertData
{
    /// <summary>If true, confirming gives something up, so "cancel" is the main button.</summary>
    public bool IsWarning { get; init; }

    /// <summary>The work that a confirmation starts, if it takes time. The alert shows that it is running, and stays until it is done.</summary>
    public Func<Task>? WaitsFor { get; init; }

    public string titleText { get; init; } = "";

    public string bodyText { get; init; } = "";

    public string confirmButtonText { get; init; } = "";

    public string cancelButtonText { get; init; } = "";
}

/// <summary>Three choices. The callback gets the text of the chosen one.</summary>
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

/// <summary>Any number of choices. The callback gets the index of the chosen one.</summary>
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
