/*
 * Describes the animals as plain data, which CharacterDrawing turns into shapes. Characters picks
 * an entry by its index, and for numbers past the end it copies the entry with another animal's
 * background and shirt.
 */
namespace Worbix.Look;

/// <summary>The parts of one animal: its colours, ears, marking and nose.</summary>
internal sealed record Character(string Name, uint Background, uint Fur, uint Soft, uint Shirt, Ears Ears, Marking Marking = Marking.None, Nose Nose = Nose.Muzzle)
{
    /// <summary>
    /// Reordering or inserting entries changes which animal a number shows. Names must differ and
    /// not end in a digit, because Characters.AreAlike strips final digits before it compares them.
    /// </summary>
    public static readonly Character[] All =
    [
        new("Fox", 0x2F7F86, 0xF08A4B, 0xFFF3E0, 0xFFE0A3, Ears.Fox, Marking.LightFace, Nose.Small),
        new("Panda", 0xF2B8A0, 0xFFF9EE, 0xFFFFFF, 0xD65A5A, Ears.Panda, Marking.EyePatches),
        new("Frog", 0xF4CE6A, 0x6DBB74, 0xD9F0C4, 0x2F7F86, Ears.Frog, Nose: Nose.WideSmile),
        new("Cat", 0xC6557A, 0x5B6B7A, 0xE9EDF0, 0xFFC84A, Ears.Cat, Marking.Glasses),
        new("Bear", 0x8FC7B5, 0x9A6A4A, 0xEBCFAE, 0xF08A4B, Ears.Bear),
        new("Owl", 0xE8925C, 0x7B5B48, 0xF6E2C2, 0x3E6F8E, Ears.Tufts, Marking.EyeDiscs, Nose.Beak),
        new("Rabbit", 0x5C86B8, 0xF3E3D8, 0xF7B9B4, 0x62CE95, Ears.Long, Nose: Nose.Pink),
        new("Penguin", 0xF6D9A8, 0x33475B, 0xFFFFFF, 0xD65A5A, Ears.None, Marking.HeartFace, Nose.Beak),
        new("Lion", 0x4E8B6B, 0xF5BE5B, 0xFFE9BF, 0xFFF3E0, Ears.Mane),
        new("Koala", 0xE6A1B0, 0x9DAEBB, 0xEEF3F5, 0x2F7F86, Ears.Koala, Nose: Nose.Tall),
        new("Chick", 0x3F7FA6, 0xFFD65C, 0xFFE99B, 0xF08A4B, Ears.Crest, Nose: Nose.Beak),
        new("Dog", 0xB9CF7A, 0xF2E2C8, 0xFFF8EC, 0xC6557A, Ears.Hanging, Marking.OnePatch),
    ];
}

/// <summary>
/// Besides the ears, this choice affects the head's height and width, the frog's eyes and where
/// headwear sits.
/// </summary>
internal enum Ears
{
    None, Fox, Cat, Panda, Bear, Frog, Tufts, Long, Mane, Koala, Crest, Hanging,
}

internal enum Marking
{
    None, LightFace, EyePatches, EyeDiscs, HeartFace, OnePatch, Glasses,
}

internal enum Nose
{
    Muzzle, Small, Pink, Tall, Beak, WideSmile,
}
