/*
 * Holds the camera shake of an item, changed in place.
 */
namespace GameLib.Puzzle;

public sealed class ItemPropData
{
    public CameraShakeData shakeCamData { get; } = new();
}
