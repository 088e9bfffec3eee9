/*
 * Shows a scrolling log in which each line of text is a row of labels. Build has to run before
 * Add, since it makes the column that Write fills. Add splits a text into lines, drops the oldest
 * beyond the limit and scrolls to the end. The list of lines and the rows of the column run in
 * parallel, so both have to change together; Text joins the raw lines, tags included.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using GameLib.Foundation;

namespace GameLib.DevTools;

/// <summary>Lines of text below each other, the newest in view. Tags colour parts of them and make headings larger.</summary>
internal sealed partial class DevLog : UiPart
{
    private const int MostLines = 200;

    /// <summary>Converts the font sizes in tags to those of the interface.</summary>
    private const float SizeShare = 0.55f;

    private const float UsualSize = 19, LineHeight = 28, Gap = 5;

    private readonly List<string> lines = [];
    private ScrollView view = null!;
    private StackLayout column = null!;

    public string Text => string.Join('\n', lines);

    public void Add(string text)
    {
        foreach (var line in text.Split('\n'))
        {
            // Dropping one before adding one keeps the count at 200 at most, however many lines a
            // single text has.
            if (lines.Count == MostLines) Remove();
            lines.Add(line);
            Write(line);
        }
        view.Content.Height = lines.Count * LineHeight;
        view.JumpTo(view.Range);
    }

    public void Reset(params ReadOnlySpan<string> texts)
    {
        while (lines.Count > 0) Remove();
        foreach (var text in texts) Add(text);
    }

    protected override void Build()
    {
        view = this.AddScrollView().Fill();
        view.AddScrollBar();
        column = view.Content.AddColumn(0).Fill();
    }

    /// <summary>
    /// Matches &lt;color='#FFFF00'&gt;, &lt;size=34&gt; and their closing forms; the quotes are
    /// optional, and a closing tag has an empty value.
    /// </summary>
    [GeneratedRegex("<(?<end>/)?(?<tag>color|size)(='?(?<value>[^'>]*)'?)?>")]
    private static partial Regex Tag();

    private void Remove()
    {
        lines.RemoveAt(0);
        column.Object.Children[0].Destroy();
    }

    /// <summary>Adds a line, with a label of its own for each part between two tags.</summary>
    private void Write(string line)
    {
        var row = column.AddRow(Gap, Anchor.Left).Size(1200, LineHeight);
        // White at the bottom is never popped, so Peek in Show works even after surplus closing
        // tags.
        var colours = new Stack<System.Numerics.Vector4>([Colour.White]);
        var size = UsualSize;
        var from = 0;
        foreach (Match tag in Tag().Matches(line))
        {
            Show(line[from..tag.Index]);
            from = tag.Index + tag.Length;
            var (isEnd, value) = (tag.Groups["end"].Success, tag.Groups["value"].Value);
            // Sizes don't nest as colours do: a closing tag returns to the usual size. <size=34>
            // gives 34 * 0.55 = 18.7.
            if (tag.Groups["tag"].Value == "size") size = isEnd ? UsualSize : float.Parse(value, CultureInfo.InvariantCulture) * SizeShare;
            else if (!isEnd) colours.Push(Colour.TryParse(value, out var colour) ? colour : Colour.White);
            else if (colours.Count > 1) colours.Pop();
        }
        Show(line[from..]);

        void Show(string text)
        {
            if (text.Length > 0) row.AddLabel(text, Styles.Body with { Size = size, Colour = colours.Peek() }, Anchor.Left).Fit(width: true);
        }
    }
}
