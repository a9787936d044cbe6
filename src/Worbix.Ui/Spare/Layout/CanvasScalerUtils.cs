namespace Worbix.Ui;

public static class CanvasScalerUtils
{
    /// <summary>How much larger a screen is than the one a layout was drawn for.</summary>
    /// <param name="matchWidthOrHeight">0 counts only the width, 1 only the height.</param>
    public static float GetScaleFactor(float screenWidth, float screenHeight, float refResolutionH, float refResolutionV, float matchWidthOrHeight) =>
        MathF.Pow(2, float.Lerp(
            MathF.Log2(screenWidth / refResolutionH), MathF.Log2(screenHeight / refResolutionV), Math.Clamp(matchWidthOrHeight, 0, 1)));
}

public static class RectTransformUtils
{
    /// <summary>The room between the margins, kept within the smallest and the largest size.</summary>
    /// <param name="margin">The margin on each side, as a part of the room.</param>
    public static float ClampRectSideSizeWithMargin(float availableSpace, float maxSize, float minSize, float margin) =>
        Math.Clamp(availableSpace * (1 - 2 * margin), minSize, maxSize);
}
