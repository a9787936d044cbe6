using System.Numerics;

namespace Worbix.Ui;

/// <summary>Marks a field whose text isn't accepted: the field shakes, and is red for a moment.</summary>
public sealed class NativeInputFieldValidationFeedback : BehaviourBase
{
    private const float Quiver = 0.1f;
    private const float QuiverTime = 0.3f;
    private const float RedTime = 1.5f;

    public bool m_useColorFeedback { get; init; } = true;

    public void SetAsValid(bool isValid)
    {
        CancelInvoke(Forgive);
        Forgive();
        if (isValid)
        {
            return;
        }
        Get<FieldFace>()?.HasError = m_useColorFeedback;
        Invoke(Forgive, RedTime);
        Tweens.Value(this, static () => 0, time => Box.Scale = new Vector2(1 + Quiver * (1 - time) * MathF.Sin(time * 10 * MathF.PI)), 1, QuiverTime);
    }

    private void Forgive()
    {
        Host.Current.Tweens.Kill(this);
        Box.Scale = Vector2.One;
        Get<FieldFace>()?.HasError = false;
    }
}

public static class FieldRefusal
{
    extension(TextField field)
    {
        /// <summary>Shakes the field, colours it red for a moment, and puts the cursor into it.</summary>
        public void Refuse()
        {
            field.Focus();
            field.GetInParents<FieldFace>()!.Object.GetOrAdd<NativeInputFieldValidationFeedback>().SetAsValid(false);
        }
    }
}
