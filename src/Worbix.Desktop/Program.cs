using Worbix.Engine;
using Worbix.Look;
using static Worbix.Engine.Ui;

if (args is ["--gallery", ..])
{
    Gallery.Draw("artifacts/screens", args.ElementAtOrDefault(1) ?? "");
    return;
}

using var window = new WindowHost(App.ProductName);
window.Scenes.Register("Title", static scene =>
    scene.Add(new Layer().With(Text(App.ProductName, Styles.Giant, Palette.Text, Alignment.Centre).Fill())));
window.Scenes.Load("Title");
window.Run();
