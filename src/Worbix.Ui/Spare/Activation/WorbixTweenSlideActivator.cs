/*
 * Slides an object in or out along x while y is held at 0. The directional methods only choose an
 * offset of one box width, and each ends in Slide, which runs the tween and then calls Finish.
 */
using System.Numerics;

namespace Worbix.Ui;

public class WorbixTweenSlideActivator : WorbixCustomActivator
{
    public float m_animationDuration { get; init; } = 0.3f;

    /// <summary>
    /// The name gives the direction of travel: a box 300 wide starts at 300 and moves left to 0.
    /// </summary>
    public override void ShowLeft(Action callback) => Show(Box.Width, callback);

    public override void ShowRight(Action callback) => Show(-Box.Width, callback);

    public override void HideLeft(Action callback) => Hide(-Box.Width, callback);

    public override void HideRight(Action callback) => Hide(Box.Width, callback);

    public void Show(float xOrigin, Action callback)
    {
        Box.Local = new Vector2(xOrigin, 0);
        Slide(0, true, callback);
    }

    public void Hide(float xPos, Action callback) => Slide(xPos, false, callback);

    private void Slide(float x, bool shown, Action callback)
    {
        Object.KillTweens();
        Object.MoveLocal(new Vector2(x, 0), m_animationDuration).Then(() => Finish(shown, callback));
    }
}
