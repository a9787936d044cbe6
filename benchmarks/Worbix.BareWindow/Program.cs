using SDL;
using SkiaSharp;
using static SDL.SDL3;

// The shortest program that shows something with the game's libraries. The game's start is measured against it.
unsafe
{
    SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    var window = SDL_CreateWindow("Bare", 540, 960, 0);
    var target = SDL_GetWindowSurface(window);
    using var surface = SKSurface.Create(new SKImageInfo(target->w, target->h, SKColorType.Bgra8888), target->pixels, target->pitch);
    using var paint = new SKPaint { Color = SKColors.Orange };
    surface.Canvas.Clear();
    surface.Canvas.DrawRect(100, 100, 340, 340, paint);
    SDL_UpdateWindowSurface(window);
    Console.Error.WriteLine("First picture");
}
