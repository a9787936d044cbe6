/*
 * Asks whether an article has helped and sends the answer as a tracking event. Both buttons lead
 * to Rate, which then hides them, so the player can't answer again, and puts thanks in place of
 * the question.
 */
using Worbix.Wire;

namespace Worbix.Help;

/// <summary>The question below a help article: has the article helped?</summary>
public sealed class RatingElement : BaseElement
{
    private readonly PlainLabel _text;
    private readonly LikeButton _likeButton;
    private readonly LikeButton _dislikeButton;

    public RatingElement() : this(Kit.Name(), new LikeButton(Icons.Helpful), new LikeButton(Icons.Unhelpful))
    {
    }

    private RatingElement(PlainLabel text, LikeButton like, LikeButton dislike)
        : base(Row(Metrics.Gap, text.Sized(0, 96).Grow(), like, dislike)) => (_text, _likeButton, _dislikeButton) = (text, like, dislike);

    public string ArticleTitleText { get; set; } = "";

    public void Like() => Rate(wasUseful: true);

    public void Dislike() => Rate(wasUseful: false);

    public void Rate(bool wasUseful)
    {
        TovCenter.TrackCustomEvent(
            "HelpCenterRating", [new KeyValue("Article", ArticleTitleText), new KeyValue("Liked", wasUseful.ToString())]);
        _likeButton.Hide();
        _dislikeButton.Hide();
        _text.Text = Localisation.GetString("article_rating_thanks");
    }

    protected override void OnStart()
    {
        // Set here and not in UpdateTexts, which runs each time the element is enabled and would
        // write the question over the thanks when the article is opened again.
        _text.Text = Localisation.GetString("article_rating_question");
        _likeButton.OnClick += Like;
        _dislikeButton.OnClick += Dislike;
    }
}
