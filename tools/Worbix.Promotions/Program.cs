using SkiaSharp;
using Worbix.Ads.CrossPromo;
using Worbix.Engine;

if (args is not [var folder])
{
    Console.Error.WriteLine("Give the folder for the pictures: assets/Server/Promotions");
    return 1;
}

Save(SisterGames.PravellPicture, SKEncodedImageFormat.Jpeg, "pravell.jpg");
Save(SisterGames.PravellIcon, SKEncodedImageFormat.Png, "pravell-icon.png");
Save(SisterGames.SundrabeckPicture, SKEncodedImageFormat.Jpeg, "sundrabeck.jpg");
Save(SisterGames.SundrabeckIcon, SKEncodedImageFormat.Png, "sundrabeck-icon.png");
return 0;

void Save(Sprite sprite, SKEncodedImageFormat format, string file)
{
    using var surface = SKSurface.Create(new SKImageInfo((int)sprite.Size.Width, (int)sprite.Size.Height));
    sprite.Draw(surface.Canvas, sprite.Size);
    using var picture = surface.Snapshot();
    using var data = picture.Encode(format, 88);
    File.WriteAllBytes(Path.Combine(folder, file), data.ToArray());
}
