namespace GameLib;

public sealed class ItemPropData
{
    public CameraShakeData shakeCamData { get; } = new();
}
