using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>
/// The places that the mouse passes between two events. Windows reports only the latest place, so a word that is traced quickly would lose letters.
/// But Windows remembers the last places, and tells them when asked.
/// </summary>
internal static unsafe partial class WindowsMouse
{
    private const int MostPlaces = 64;
    private const int InPixels = 1;

    /// <summary>The place of the last event, or null if Windows didn't know it.</summary>
    private static Place? _reported;

    /// <summary>Moves the pointer through the places between the last event's and this one's, as far as Windows remembers them.</summary>
    public static void Retrace(Pointer pointer, SDL_Window* window, in SDL_MouseMotionEvent motion)
    {
        if (!OperatingSystem.IsWindows())
        {
            return;
        }
        int left, top;
        float x, y;
        SDL_GetWindowPosition(window, &left, &top);
        SDL_GetGlobalMouseState(&x, &y);
        var cursor = new Place { X = (short)x, Y = (short)y };
        var places = stackalloc Place[MostPlaces];
        var count = GetMouseMovePointsEx(sizeof(Place), &cursor, places, MostPlaces, InPixels);

        // The newest place comes first. It may belong to a later event, which still waits.
        var (latest, oldest) = (-1, -1);
        for (var i = 0; i < count && places[i] != _reported; i++)
        {
            oldest = i;
            if ((places[i].X - left, places[i].Y - top) == ((int)motion.x, (int)motion.y))
            {
                latest = i;
            }
        }
        if (_reported is not null && latest >= 0)
        {
            for (; oldest > latest; oldest--)
            {
                pointer.Move(new Vector2(places[oldest].X - left, places[oldest].Y - top));
            }
        }
        _reported = latest >= 0 ? places[latest] : null;
    }

    [LibraryImport("user32.dll")]
    private static partial int GetMouseMovePointsEx(int size, Place* newest, Place* places, int count, int unit);

    /// <summary>A MOUSEMOVEPOINT. Left of the main display and above it, only the lower halves of the coordinates are right.</summary>
    private record struct Place
    {
        public short X;
        private readonly short _upperX;
        public short Y;
        private readonly short _upperY;
        private readonly uint _time;
        private readonly nint _extra;
    }
}
