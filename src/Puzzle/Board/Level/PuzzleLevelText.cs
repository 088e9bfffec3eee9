/*
 * Translates between a level in memory and its JSON text. For saving, MyPuzzleLevel fills a new
 * instance, calls Add for each cell property and takes ToString; for loading, it calls Parse and
 * then Properties. Keys and values of a kind belong together by index, so both lists of a pair
 * must grow in step. The order of properties survives within a kind but not across kinds: a string
 * added before an integer is loaded after it.
 */
using System.Numerics;
using System.Text.Json;

namespace GameLib.Puzzle;

/// <summary>
/// The text form of a level: the members in the order in which they are written. A member that a text lacks stays
/// null. Cell properties travel as lists of keys and values, a pair of lists for each kind.
/// </summary>
public sealed class PuzzleLevelText
{
    /// <summary>
    /// The serializer skips public fields unless IncludeFields is set, and the level's members are
    /// fields.
    /// </summary>
    private static readonly JsonSerializerOptions options = new() { WriteIndented = true, IncludeFields = true };

    /// <summary>
    /// The field names are the names in the JSON, so renaming one makes existing texts lose that
    /// member. Enums such as this one are written as numbers, TimeLimit as 1.
    /// </summary>
    public EGameMode? gameMode;
    public int? moves;
    public EPuzzleMissionType? missionType;
    public int? missionValue;
    public EBlockRemovalGroup? missionBlockRmvGrp;
    public int? missionData1;
    public int? missionData2;
    public List<EMatchType>? missionMatchTypes;
    public List<EMatchType>? basicSpawnTypes;
    public string? spawnMinLimits;
    public string? spawnMaxLimits;
    public string? spawnSequence;
    /// <summary>
    /// The lists start out empty so that Add can fill a new instance. A text that lacks them leaves
    /// them empty, while an explicit null makes them null.
    /// </summary>
    public List<Key>? m_PositionIntKeys = [];
    public List<int>? m_PositionIntValues = [];
    public List<Key>? m_PositionStringKeys = [];
    public List<string>? m_PositionStringValues = [];
    public List<Key>? m_PositionFloatKeys = [];
    public List<float>? m_PositionFloatValues = [];
    public List<Key>? m_PositionDoubleKeys = [];
    public List<double>? m_PositionDoubleValues = [];
    public List<Key>? m_PositionObjectKeys = [];
    public List<object?>? m_PositionObjectValues = [];
    public List<Key>? m_PositionColorKeys = [];
    public List<Colour>? m_PositionColorValues = [];
    public List<Key>? m_PositionVector3Keys = [];
    public List<Vector>? m_PositionVector3Values = [];

    public readonly record struct Place(int x, int y, int z);

    /// <summary>
    /// The parameter names of these records are JSON names too, and must stay as the level files
    /// have them.
    /// </summary>
    public readonly record struct Key(Place position, string name);

    public readonly record struct Colour(float r, float g, float b, float a);

    public readonly record struct Vector(float x, float y, float z);

    /// <exception cref="FormatException">The text is no level.</exception>
    public static PuzzleLevelText Parse(string text)
    {
        try
        {
            // The text "null" is valid JSON but yields no object, hence the second check.
            return JsonSerializer.Deserialize<PuzzleLevelText>(text, options) ?? throw new FormatException("The level text is empty.");
        }
        catch (JsonException e)
        {
            // Turns the serializer's exception into the FormatException that MyPuzzleLevel.Load
            // catches to add the level's name.
            throw new FormatException($"The level text can't be read: {e.Message}", e);
        }
    }

    public override string ToString() => JsonSerializer.Serialize(this, options);

    /// <summary>All cell properties, kind by kind. What one list of a pair has more than the other is left out.</summary>
    /// <exception cref="FormatException">A cell has a property twice, or lies outside the board's plane.</exception>
    public IEnumerable<KeyValuePair<GridInfoKey, GridInfoValue>> Properties() =>
    [
        .. Pairs(m_PositionIntKeys, m_PositionIntValues, GridInfoType.Integer, static v => v),
        .. Pairs(m_PositionStringKeys, m_PositionStringValues, GridInfoType.String, static v => v),
        .. Pairs(m_PositionFloatKeys, m_PositionFloatValues, GridInfoType.Float, static v => v),
        .. Pairs(m_PositionDoubleKeys, m_PositionDoubleValues, GridInfoType.Double, static v => v),
        .. Pairs(m_PositionColorKeys, m_PositionColorValues, GridInfoType.Color, static v => new Vector4(v.r, v.g, v.b, v.a)),
        .. Pairs(m_PositionVector3Keys, m_PositionVector3Values, GridInfoType.Vector3, static v => new Vector3(v.x, v.y, v.z)),
    ];

    /// <summary>
    /// The runtime type of the data picks the pair of lists, not the type recorded in the value.
    /// </summary>
    public void Add(GridInfoKey key, GridInfoValue value)
    {
        // Cells have no depth. Pairs accepts only 0 here when the text is read back.
        var at = new Key(new Place(key.position.X, key.position.Y, 0), key.name);
        switch (value.data)
        {
            case int number: Add(m_PositionIntKeys, m_PositionIntValues, at, number); break;
            case string text: Add(m_PositionStringKeys, m_PositionStringValues, at, text); break;
            case float number: Add(m_PositionFloatKeys, m_PositionFloatValues, at, number); break;
            case double number: Add(m_PositionDoubleKeys, m_PositionDoubleValues, at, number); break;
            case Vector4 c: Add(m_PositionColorKeys, m_PositionColorValues, at, new Colour(c.X, c.Y, c.Z, c.W)); break;
            case Vector3 v: Add(m_PositionVector3Keys, m_PositionVector3Values, at, new Vector(v.X, v.Y, v.Z)); break;
        }
    }

    /// <summary>
    /// Needs both lists to be there, as they are in a new instance.
    /// </summary>
    private static void Add<T>(List<Key>? keys, List<T>? values, Key key, T value)
    {
        keys!.Add(key);
        values!.Add(value);
    }

    /// <summary>
    /// Runs lazily, but Properties collects the results at once, so a broken entry throws before
    /// LoadFromJsonString has taken over any member.
    /// </summary>
    private static IEnumerable<KeyValuePair<GridInfoKey, GridInfoValue>> Pairs<T>(
        List<Key>? keys, List<T>? values, GridInfoType type, Func<T, object> convert)
    {
        // Three keys with two values give two pairs, and a list that is null counts as empty.
        var count = Math.Min(keys?.Count ?? 0, values?.Count ?? 0);
        for (var i = 0; i < count; i++)
        {
            var (place, name) = keys![i];
            if (place.z != 0) throw new FormatException($"Property \"{name}\" of ({place.x}, {place.y}, {place.z}) lies off the board.");
            // JSON can leave out a name or hold null in a list of strings, despite the
            // non-nullable types.
            if (name == null || values![i] == null) throw new FormatException($"A property of ({place.x}, {place.y}) has no name or value.");
            // The converted value must have the very type that MyPuzzleLevel.Get casts to for this
            // kind, such as Vector4 for Color.
            yield return new(new GridInfoKey(new Cell(place.x, place.y), name), new GridInfoValue(type, convert(values[i])));
        }
    }
}
