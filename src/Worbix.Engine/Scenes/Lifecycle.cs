/*
 * Bits combine in Component.Phase: created, enabled and started make 7, then disabled 5.
 */
namespace Worbix.Engine;

[Flags]
internal enum Lifecycle : byte
{
    None = 0,
    Created = 1,
    Enabled = 2,
    Started = 4,
    Destroyed = 8,
}
