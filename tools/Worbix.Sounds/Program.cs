using Worbix.Sounds;
using static Worbix.Sounds.Voices;

if (args is not [var folder])
{
    Console.Error.WriteLine("Give the folder to write the game's sounds to: assets/Sounds");
    return 1;
}

// All notes belong to one pentatonic scale, so all sounds fit together.
const double C4 = 261.63, G4 = 392.00, A4 = 440.00, C5 = 523.25, D5 = 587.33, E5 = 659.26, G5 = 783.99, A5 = 880.00;
const double C6 = 1046.50, D6 = 1174.66, E6 = 1318.51, G6 = 1567.98, C7 = 2093.00;

Directory.CreateDirectory(folder);

// A wooden tick for each letter. The longer the word is, the higher is the tick.
double[] steps = [C5, D5, E5, G5, A5, C6, D6];
for (var i = 0; i < steps.Length; i++)
{
    Save($"clickSound{i + 1}", 0.25, 0.087, (0, 1, Wood(steps[i], 0.05)));
}

Save("correctSound1", 0.60, 0.14, (0, 1, Bell(G5, 0.14)), (0.08, 1, Bell(C6, 0.18)));
Save("correctSound2", 0.75, 0.147, (0, 1, Bell(E5, 0.14)), (0.07, 1, Bell(G5, 0.14)), (0.14, 1, Bell(C6, 0.22)));
Save("correctSound3", 1.00, 0.15, (0, 1, Bell(C5, 0.16)), (0.07, 1, Bell(E5, 0.16)), (0.14, 1, Bell(G5, 0.16)), (0.21, 1, Bell(C6, 0.28)), (0.28, 0.5, Bell(E6, 0.28)));
Save("repeatSound", 0.35, 0.085, (0, 1, Wood(A4, 0.06)), (0.10, 0.8, Wood(A4, 0.06)));
Save("errorSound", 0.35, 0.137, (0, 1, Thud(440, 262, 0.07)), (0, 0.8, Wood(G4, 0.05)));

Save("startSound", 1.10, 0.165, (0, 0.8, Bell(C5, 0.25)), (0.10, 0.9, Bell(G5, 0.25)), (0.20, 1, Bell(C6, 0.32)), (0, 0.5, Strings(C4, 0.12, 0.30)));
Save("endSound", 1.50, 0.21, (0, 1, Bell(G5, 0.30)), (0.16, 1, Bell(E5, 0.30)), (0.32, 1, Bell(C5, 0.45)), (0.32, 0.6, Strings(C4, 0.08, 0.40)));
// The clock's tick is higher than the sounds of all letters, because the player may trace a word at the same time.
Save("tickSound1", 0.15, 0.037, (0, 1, Wood(G6, 0.012)));
Save("tickSound2", 0.15, 0.037, (0, 1, Wood(C7, 0.010)));

Save("tileHit", 0.35, 0.138, (0, 1, Thud(520, 300, 0.06)), (0, 0.4, Wood(C5, 0.03)));
Save("levelUp", 2.20, 0.164,
    (0, 0.7, Strings(C4, 0.25, 0.55)), (0, 0.6, Strings(G4, 0.25, 0.55)), (0, 0.5, Strings(E5, 0.30, 0.55)),
    (0, 0.8, Bell(C5, 0.35)), (0.09, 0.8, Bell(E5, 0.35)), (0.18, 0.8, Bell(G5, 0.35)), (0.27, 0.9, Bell(C6, 0.45)), (0.45, 0.4, Bell(G6, 0.45)));
return 0;

void Save(string name, double seconds, double loudness, params (double Start, double Volume, Voice Voice)[] notes) =>
    WaveWriter.Write(Path.Combine(folder, name + ".wav"), Mixer.Render(seconds, loudness, notes));
