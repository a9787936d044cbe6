/*
 * Draws the gallery's screens: "--long Team de" passes on "Team" and "de" and writes to
 * artifacts/long-screens/de.
 */
using Worbix.Gallery;

var withLongTexts = args is ["--long", ..];
var choice = withLongTexts ? args[1..] : args;
var (start, language) = (choice.ElementAtOrDefault(0) ?? "", choice.ElementAtOrDefault(1) ?? "");
DeploymentSettings.Current = new DeploymentSettings();
SampleScreens.Draw(Path.Combine("artifacts", withLongTexts ? "long-screens" : "screens", language), start, withLongTexts, language);
