/*
 * Builds strings in a StringBuilder that each thread keeps and reuses. Each method takes it
 * through Empty, fills it and copies the result out with ToString before returning.
 */
using System.Text;

namespace GameLib.Foundation;

/// <summary>Puts texts together in one shared buffer.</summary>
public static class StringHelper
{
    private const char Heart = '\u2665';

    [ThreadStatic] private static StringBuilder? recycleString_;

    /// <summary>
    /// Reading this wipes the buffer, so a method must read it once only and before appending.
    /// </summary>
    private static StringBuilder Empty => (recycleString_ ??= new StringBuilder()).Clear();

    public static string Sum(params ReadOnlySpan<object?> _arg0)
    {
        var sum = Empty;
        foreach (var part in _arg0) sum.Append(part);
        return sum.ToString();
    }

    public static string Replace(string _base, string _old_value, string _new_value) =>
        Empty.Append(_base).Replace(_old_value, _new_value).ToString();

    public static string Replace(string _base, char _old_char, char _new_char) =>
        Empty.Append(_base).Replace(_old_char, _new_char).ToString();

    public static string Insert(string _base, int _idx, string _value) => Empty.Append(_base).Insert(_idx, _value).ToString();

    /// <summary>Replaces the rude words of a chat line with hearts.</summary>
    public static string FilterOutSlangs(string _str)
    {
        var table = GameDataTable.instance.table_chat_slang_filter;
        var text = Empty.Append(_str);
        foreach (var row in table)
        {
            // An empty word would make Replace throw. Each letter becomes one heart, which keeps
            // the line's length; rows apply in order, so "ab" before "abc" leaves the "c"
            // standing.
            if (row.slangFilter.Length > 0)
                text.Replace(row.slangFilter, new string(Heart, row.slangFilter.Length));
        }
        return text.ToString();
    }
}
