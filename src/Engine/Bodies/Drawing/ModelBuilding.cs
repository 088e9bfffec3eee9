namespace GameLib.Engine;

public static class ModelBuilding
{
    /// <summary>Adds an object with the model's name, and below it one for each of its meshes. Figures above lend it their bones.</summary>
    public static SceneObject AddModel(this SceneObject parent, Model model)
    {
        var root = new SceneObject(model.Name, parent);
        foreach (var mesh in model.Meshes) new SceneObject(mesh.Name, root).Add(new Solid(model, mesh));
        return root;
    }
}
