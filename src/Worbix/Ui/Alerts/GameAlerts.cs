/*
 * Gives several alerts types of their own on top of ChoiceAlertViewNew; only GameResultAlertView
 * adds anything, the result that it carries.
 */
using Loomwerk;

namespace Worbix.Ui;

public sealed class GameResultAlertView : ChoiceAlertViewNew
{
    public GameResult Result { get; set; }
}

public sealed class MessageChoiceAlertView : ChoiceAlertViewNew;

public sealed class MultipleChoiceAlertView : ChoiceAlertViewNew;

public sealed class MultipleChoiceAlertViewGeneric : ChoiceAlertViewNew;

public sealed class SingleButtonAlertView : ChoiceAlertViewNew;
