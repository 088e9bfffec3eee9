namespace GameLib.Engine;

/// <summary>
/// One rental of a pooled object. What acts later keeps this and asks <see cref="IsCurrent"/>: the object may have
/// been returned and serve somebody else by then.
/// </summary>
public readonly record struct Rental(SceneObject? Object, int Number)
{
    public bool IsCurrent => Object is { IsAlive: true } && Object.RentalNumber == Number;

    public static Rental Of(SceneObject sceneObject) => new(sceneObject, sceneObject.RentalNumber);

    public static Rental Of(Component component) => Of(component.Object);
}
