using System.Globalization;
using System.Numerics;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>Word filters, places where items can be got, and parsers for lists in table cells.</summary>
public sealed class GameDataTable : DataTable<GameDataTable>, IDataTable<GameDataTable>
{
    public List<SSlangFilter> table_chat_slang_filter = [];
    public List<SSNickNameFilter> table_nick_name_slang_filter = [];
    public List<SItemObtainPath> tableItemObtainPath = [];

    /// <summary>Every character that a nickname may hold.</summary>
    public string characters_common_use = "";

    public static GameDataTable? Load() => ResourcesLoader.LoadTable<GameDataTable>("gamedata");

    /// <summary>Where a kind of reward can be got.</summary>
    public static SItemObtainPath GetItemObtainPathInfo(EPresentType _present_type)
    {
        var code = (int)_present_type;
        return instance.tableItemObtainPath.Find(row => row.itemId == code);
    }

    public static int[] ConvertStringToIntArray(string _int_array) => Numbers<int>(_int_array, ',');

    public static int[] ConvertStringColonToIntArray(string _int_array) => Numbers<int>(_int_array, ':');

    public static float[] ConvertStringToFloatArray(string _float_array) => Numbers<float>(_float_array, ',');

    /// <summary>Reads cells of the board, written as x,y/x,y.</summary>
    public static Cell[] ConvertStringToVector3IntArray(string _vector_array) =>
        [.. Items(_vector_array, '/').Select(ConvertStringToIntArray).Select(static pair => new Cell(pair.ElementAtOrDefault(0), pair.ElementAtOrDefault(1)))];

    public static string[] ConvertStringToStringArray(string _string) => _string.Trim(' ').Split(',');

    /// <summary>Swaps as many random pairs as there are elements.</summary>
    public static T[] ShuffleArray<T>(T[] _array)
    {
        Shuffle(_array.AsSpan());
        return _array;
    }

    public static List<T> ShuffleList<T>(List<T> _list)
    {
        Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_list));
        return _list;
    }

    /// <summary>Whether a nickname is allowed. If not, the player is told why.</summary>
    public static bool TryNicknameFilter(string? _nick)
    {
        if (FindFault(_nick) is not { } fault) return true;
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetUILanguage(fault));
        return false;
    }

    private static string? FindFault(string? nick)
    {
        if (string.IsNullOrWhiteSpace(nick)) return "msg_err_no_name";
        if (nick.Contains(' ')) return "msg_err_space";
        if (nick.Length is < NicknameLength.Least or > NicknameLength.Most) return "msg_err_wrong_length";
        var table = instance;
        foreach (var row in table.table_nick_name_slang_filter)
        {
            if (row.IsIn(nick))
                return "msg_err_banword";
        }
        return nick.AsSpan().ContainsAnyExcept(table.characters_common_use) ? "msg_err_letters" : null;
    }

    private static void Shuffle<T>(Span<T> items)
    {
        var random = World.Current.Random;
        for (var i = 0; i < items.Length; i++)
        {
            var (a, b) = (random.Next(items.Length), random.Next(items.Length));
            (items[a], items[b]) = (items[b], items[a]);
        }
    }

    private static string[] Items(string? text, char separator) =>
        text?.Trim(' ') is { Length: > 0 } trimmed ? trimmed.Split(separator) : [];

    /// <summary>Splits a text into numbers. Items that aren't numbers count as 0 and are logged.</summary>
    private static T[] Numbers<T>(string? text, char separator) where T : INumber<T> => [.. Items(text, separator).Select(item =>
    {
        if (T.TryParse(item, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        Log.Error($"\"{item}\" in \"{text}\" is no number.");
        return T.Zero;
    })];
}
