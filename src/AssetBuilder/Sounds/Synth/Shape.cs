/*
 * The waves Oscillator can run; it builds Pulse from two saws.
 */
namespace GameLib.AssetBuilder.Sounds;

public enum Shape
{
    Sine,
    Triangle,
    Saw,
    Pulse,
}
