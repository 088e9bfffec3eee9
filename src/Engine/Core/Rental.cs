namespace GameLib.Engine;

/// <summary>
/// One rental of a pooled object. Code that acts later keeps this and checks <see cref="IsCurrent"/>: by then the object may have been
/// returned and rented again.
/// </summary>
public readonly record struct Rental(SceneObject? Object, int Number)
{
    public bool IsCurrent => Object is { IsAlive: true } && Object.RentalNumber == Number;

    public static Rental Of(SceneObject sceneObject) => new(sceneObject, sceneObject.RentalNumber);

    public static Rental Of(Component component) => Of(component.Object);
}
