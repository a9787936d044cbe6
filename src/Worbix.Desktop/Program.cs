using Worbix.Engine;
using Worbix.Look;
using static Worbix.Engine.Ui;

if (args is ["--screens", .. var names])
{
    Gallery.Draw("artifacts/screens", names.FirstOrDefault(""));
    return;
}

using var window = new WindowHost(App.ProductName);
window.Scenes.Register("Title", static scene =>
    scene.Add(new Layer().With(Text(App.ProductName, Styles.Giant, Palette.Text, Alignment.Centre).Fill())));
window.Scenes.Load("Title");
window.Run();
