using SDL;
using SkiaSharp;
using static SDL.SDL3;

// The shortest program that shows something with the game's libraries. The game's start is measured against it, so both open windows of the same size.
unsafe
{
    // Without a graphics card, SDL would first start software that imitates one. That takes longer than all the rest.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    SDL_Rect room;
    SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room);
    var window = SDL_CreateWindow("Bare", room.h * 7 / 8 * 4 / 3, room.h * 7 / 8, 0);
    var target = SDL_GetWindowSurface(window);
    using var surface = SKSurface.Create(new SKImageInfo(target->w, target->h, SKColorType.Bgra8888), target->pixels, target->pitch);
    using var paint = new SKPaint { Color = SKColors.Orange };
    surface.Canvas.Clear();
    surface.Canvas.DrawRect(100, 100, 340, 340, paint);
    SDL_UpdateWindowSurface(window);
    Console.Error.WriteLine("First picture");
}
