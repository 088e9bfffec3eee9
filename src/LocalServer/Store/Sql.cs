using System.Runtime.CompilerServices;
using System.Text;

namespace GameLib.LocalServer;

/// <summary>An SQL statement written as an interpolated string. The values in braces are passed as parameters and never become part of the statement.</summary>
[InterpolatedStringHandler]
internal readonly struct Sql(int literalLength, int valueCount)
{
    private readonly StringBuilder text = new(literalLength + 4 * valueCount);

    internal string Text => text.ToString();

    internal List<object> Values { get; } = new(valueCount);

    public void AppendLiteral(string literal) => text.Append(literal);

    public void AppendFormatted<T>(T value)
    {
        text.Append(Database.ValueName(Values.Count));
        Values.Add(value!);
    }
}
