using System.Numerics;

namespace Worbix.Engine;

/// <summary>Methods that set the place or the look of a component's object. They return the component, so that layouts can chain the calls.</summary>
public static class Placing
{
    extension<T>(T component) where T : Component
    {
        /// <summary>Places the object at a distance from the parent's upper left corner.</summary>
        public T At(float x, float y, float width, float height)
        {
            component.Box.Place(x, y, width, height);
            return component;
        }

        /// <summary>Places the object at a distance from the parent's upper right corner.</summary>
        public T AtRight(float right, float y, float width, float height) =>
            Hang(component, Vector2.One, Vector2.One, Vector2.One, new(width, height), new(-right, -y));

        /// <summary>Places the object in the middle of the parent, moved by an offset. y points up.</summary>
        public T Centred(float width, float height, float x = 0, float y = 0) =>
            Hang(component, new(0.5f), new(0.5f), new(0.5f), new(width, height), new(x, y));

        /// <summary>Makes the object a strip across the parent, at a distance from the parent's upper edge.</summary>
        public T AlongTop(float height, float y = 0, float margin = 0) =>
            Hang(component, new(0, 1), Vector2.One, new(0.5f, 1), new(-2 * margin, height), new(0, -y));

        /// <summary>Makes the object a strip across the parent, at a distance from the parent's lower edge.</summary>
        public T AlongBottom(float height, float y = 0, float margin = 0) =>
            Hang(component, Vector2.Zero, new(1, 0), new(0.5f, 0), new(-2 * margin, height), new(0, y));

        /// <summary>Makes the object as high as the parent, at the parent's left edge.</summary>
        public T AlongLeft(float width) =>
            Hang(component, Vector2.Zero, new(0, 1), new(0, 0.5f), new(width, 0), Vector2.Zero);

        /// <summary>Makes the object a strip down the middle of the parent, as wide as the reference screen.</summary>
        public T DownTheMiddle() =>
            Hang(component, new(0.5f, 0), new(0.5f, 1), new(0.5f), new(Screen.Reference.X, 0), Vector2.Zero);

        /// <summary>Fills the parent, except for the given margins.</summary>
        public T Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
        {
            component.Box.Fill(left, top, right, bottom);
            return component;
        }

        /// <summary>The preferred size of the object inside a row, column or grid.</summary>
        public T Sized(float width = float.NaN, float height = float.NaN)
        {
            var item = component.Object.GetOrAdd<LayoutItem>();
            if (!float.IsNaN(width))
            {
                item.PreferredWidth = item.MinWidth = width;
            }
            if (!float.IsNaN(height))
            {
                item.PreferredHeight = item.MinHeight = height;
            }
            return component;
        }

        /// <summary>The object takes a share of the room that is left in a row or column.</summary>
        public T Grow(float share = 1)
        {
            component.Object.GetOrAdd<LayoutItem>().Grow = share;
            return component;
        }

        public T Named(string name)
        {
            component.Object.Name = name;
            return component;
        }

        public T Hidden()
        {
            component.SetActive(false);
            return component;
        }

        /// <summary>Turns the object by an angle, in degrees counterclockwise.</summary>
        public T Tilted(float degrees)
        {
            component.Box.Rotation = degrees;
            return component;
        }

        public T OnClick(Action clicked)
        {
            component.Object.GetOrAdd<Button>().Clicked += clicked;
            return component;
        }

        /// <summary>Adds children to the component's object, in drawing order. Nulls are left out, so parts can be optional.</summary>
        public T With(params ReadOnlySpan<Component?> children)
        {
            foreach (var child in children)
            {
                child?.Object.SetParent(component.Object);
            }
            return component;
        }
    }

    private static T Hang<T>(T component, Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 extraSize, Vector2 anchored) where T : Component
    {
        var box = component.Box;
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.ExtraSize, box.Anchored) = (anchorMin, anchorMax, pivot, extraSize, anchored);
        return component;
    }
}
