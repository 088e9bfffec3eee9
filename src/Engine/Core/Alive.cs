namespace GameLib.Engine;

/// <summary>Lets a reference to something destroyed read as absent: <c>target.Live()?.Hide()</c>.</summary>
public static class Alive
{
    public static SceneObject? Live(this SceneObject? sceneObject) => sceneObject is { IsAlive: true } ? sceneObject : null;

    public static T? Live<T>(this T? component) where T : Component => component is { IsAlive: true } ? component : null;
}
