using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>
/// Names the players who go out, one after another on a few lines. When many go out at once, one line sums up the rest, so that nobody
/// reads old news.
/// </summary>
public sealed class KnockOutNews : UiPart
{
    private const int Lines = 3, InARow = 5;
    private const float Width = 172, LineHeight = 34, Pause = 0.3f;

    private readonly UIHintText[] lines = new UIHintText[Lines];
    private readonly Queue<string> waiting = new();
    private Routine? rotation;
    private int line;

    public void Tell(string nickname)
    {
        waiting.Enqueue(nickname);
        if (Object.IsVisible && rotation is not { IsRunning: true }) rotation = Start(Rotate());
    }

    protected override void Build()
    {
        this.Size(Width, Lines * LineHeight);
        for (var i = 0; i < Lines; i++)
        {
            lines[i] = this.AddBox("Line").At(Anchor.Top, 0, -i * LineHeight).Size(Width, LineHeight)
                .AddPart(new UIHintText(rise: 0, size: 1.1f, isOnPlate: true)).Size(Width, LineHeight);
        }
    }

    private IEnumerator<Wait> Rotate()
    {
        for (var told = 1; waiting.TryDequeue(out var who); told++)
        {
            if (told % InARow == 0 && waiting.Count > 0)
            {
                who = LanguageDataTable.GetUILanguage("battle_and_more").With(who, waiting.Count);
                waiting.Clear();
            }
            var text = lines[line++ % Lines];
            text.Set("{0} KO!".With(who), Pause, () => text.Hidden());
            yield return Wait.Seconds(Pause);
        }
    }
}
