/*
 * Stores the properties of a level's cells in one ordered map, keyed by cell and name. The typed
 * overloads fix the kind through the static type of their argument and pass on to Set and Get,
 * which do the work. Reading must ask for the same kind that was stored, as nothing is converted.
 * The order of the pairs shows in GetAllPositions and in the saved text.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The contents of each cell, as named values of a fixed kind.</summary>
public partial class MyPuzzleLevel
{
    // Keeps the order in which the pairs were added, on which the board depends.
    private readonly OrderedDictionary<GridInfoKey, GridInfoValue> properties = [];

    /// <summary>
    /// A live view of the map, not a copy: later changes show through it.
    /// </summary>
    public IReadOnlyDictionary<GridInfoKey, GridInfoValue> PositionProperties => properties;

    public bool SetPositionProperty(Cell cell, string name, int value) => Set(cell, name, GridInfoType.Integer, value);

    public bool SetPositionProperty(Cell cell, string name, string? value) => Set(cell, name, GridInfoType.String, value);

    public bool SetPositionProperty(Cell cell, string name, float value) => Set(cell, name, GridInfoType.Float, value);

    public bool SetPositionProperty(Cell cell, string name, double value) => Set(cell, name, GridInfoType.Double, value);

    public bool SetPositionProperty(Cell cell, string name, SceneObject? value) => Set(cell, name, GridInfoType.EngineObject, value);

    /// <summary>Stores a colour: red, green, blue and opacity.</summary>
    public bool SetPositionProperty(Cell cell, string name, Vector4 value) => Set(cell, name, GridInfoType.Color, value);

    public bool SetPositionProperty(Cell cell, string name, Vector3 value) => Set(cell, name, GridInfoType.Vector3, value);

    /// <summary>
    /// Catches types without an overload of their own. It is also the better match for a short, a
    /// long or a class derived from SceneObject, so these throw instead of being widened to a
    /// stored kind.
    /// </summary>
    public bool SetPositionProperty<T>(Cell cell, string name, T value) =>
        throw new NotImplementedException("Storing this type is not accepted in MyPuzzleLevel");

    /// <summary>
    /// The type of the default picks the kind that is asked for: 0 reads an Integer, 0f a Float.
    /// </summary>
    public int GetPositionProperty(Cell cell, string name, int defaultValue) => Get(cell, name, GridInfoType.Integer, defaultValue);

    public string GetPositionProperty(Cell cell, string name, string defaultValue) => Get(cell, name, GridInfoType.String, defaultValue);

    public float GetPositionProperty(Cell cell, string name, float defaultValue) => Get(cell, name, GridInfoType.Float, defaultValue);

    public double GetPositionProperty(Cell cell, string name, double defaultValue) => Get(cell, name, GridInfoType.Double, defaultValue);

    public SceneObject? GetPositionProperty(Cell cell, string name, SceneObject? defaultValue) =>
        Get(cell, name, GridInfoType.EngineObject, defaultValue);

    public Vector4 GetPositionProperty(Cell cell, string name, Vector4 defaultValue) => Get(cell, name, GridInfoType.Color, defaultValue);

    public Vector3 GetPositionProperty(Cell cell, string name, Vector3 defaultValue) => Get(cell, name, GridInfoType.Vector3, defaultValue);

    /// <summary>
    /// False if there was no such pair. Setting the property again afterwards puts it at the end of
    /// the order.
    /// </summary>
    public bool ErasePositionProperty(Cell cell, string name) => properties.Remove(new GridInfoKey(cell, name));

    public void ResetPositionProperties() => properties.Clear();

    /// <summary>The cells that have a property, in the order in which they got it.</summary>
    public Cell[] GetAllPositions(string name) =>
        [.. properties.Keys.Where(key => key.name == name).Select(static key => key.position)];

    private bool Set(Cell cell, string name, GridInfoType type, object? value)
    {
        // A null string or object isn't stored. An older value under the same key stays, and the
        // caller gets false.
        if (value == null) return false;
        // Overwriting an existing key keeps its place in the order, though the kind may change.
        properties[new GridInfoKey(cell, name)] = new GridInfoValue(type, value);
        return true;
    }

    private T Get<T>(Cell cell, string name, GridInfoType type, T defaultValue)
    {
        if (!properties.TryGetValue(new GridInfoKey(cell, name), out var found)) return defaultValue;
        // Only a missing pair yields the default. A 3 stored as Integer and read with the default
        // 0f throws, since a boxed int can't be unboxed as a float.
        return found.type == type
            ? (T)found.data
            : throw new InvalidCastException("Value stored in MyPuzzleLevel is not of the right type");
    }
}
