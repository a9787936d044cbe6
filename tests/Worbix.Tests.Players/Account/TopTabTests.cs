/*
 * Checks where TopTab puts its picture and text, measured from the centre of the tab, in both
 * orientations.
 */
using System.Numerics;
using Worbix.Spare;
using static Worbix.Engine.Ui;

namespace Worbix.Tests.Account;

public sealed class TopTabTests : GameTest
{
    /// <summary>The tab is 300 units wide and 200 units high.</summary>
    [Theory]
    [InlineData(false, 0, 30, 0, -60, 300, 40)]
    [InlineData(true, -100, 0, 45, 0, 210, 50)]
    public void Picture_and_text_stand_above_each_other_or_side_by_side(
        bool isLandscape, float imageX, float imageY, float textX, float textY, float textWidth, float textHeight)
    {
        var (tab, image, text) = (Area().Centred(300, 200), Area().Centred(80, 80), Area());
        Open(tab.With(image, text));
        // In landscape, the picture's centre is at -150 + 10 + 40 = -100. The text takes what is
        // right of 90, so it is 300 - 90 = 210 wide, with its centre at 90 + 105 - 150 = 45.
        // Otherwise the vertical positions apply directly and the text has the full width.
        var layout = tab.Object.Add(new TopTab
        {
            m_ImageRect = image.Box, m_TextRect = text.Box,
            m_HorzImagePadding = 10, m_HorzTextPadding = 90, m_HorzTextHeight = 50,
            m_VertImageYPos = 30, m_VertTextYPos = -60, m_VertTextHeight = 40,
        });
        Host.Frame();
        layout.SetLayout(isLandscape);
        Host.Frame();

        Assert.Equal(new Vector2(imageX, imageY), image.Box.WorldCentre - tab.Box.WorldCentre);
        Assert.Equal(new Vector2(textX, textY), text.Box.WorldCentre - tab.Box.WorldCentre);
        Assert.Equal(new Vector2(textWidth, textHeight), text.Box.Size);
    }
}
