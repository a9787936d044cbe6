namespace Worbix.Ui;

public static class CanvasScalerUtils
{
    /// <summary>Returns the factor by which a screen is larger than the reference screen of a layout.</summary>
    /// <param name="matchWidthOrHeight">If this is 0, only the width counts. If this is 1, only the height counts.</param>
    public static float GetScaleFactor(float screenWidth, float screenHeight, float refResolutionH, float refResolutionV, float matchWidthOrHeight) =>
        MathF.Pow(2, float.Lerp(
            MathF.Log2(screenWidth / refResolutionH), MathF.Log2(screenHeight / refResolutionV), Math.Clamp(matchWidthOrHeight, 0, 1)));
}

public static class RectTransformUtils
{
    /// <summary>Returns the space between the margins, limited to the smallest and the largest size.</summary>
    /// <param name="margin">The margin on each side, as a fraction of the available space.</param>
    public static float ClampRectSideSizeWithMargin(float availableSpace, float maxSize, float minSize, float margin) =>
        Math.Clamp(availableSpace * (1 - 2 * margin), minSize, maxSize);
}
