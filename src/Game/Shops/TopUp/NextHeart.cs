/*
 * Shows the time to the next heart, or that hearts are full. Update rewrites the label only when
 * the seconds have changed.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Shops;

/// <summary>Counts down to the next free heart.</summary>
public sealed class NextHeart : UiPart, IUpdated
{
    private const int Minute = 60;

    private Label txtNext = null!;
    /// <summary>
    /// Starts at -1, so that even 0 seconds left counts as a change the first time.
    /// </summary>
    private long shownLeft = -1;

    public void Update()
    {
        var left = Possessions.Instance.SecondsToNextHeart;
        if (left == shownLeft) return;
        shownLeft = left;
        // 125 seconds give 02:05. Minutes don't roll over into hours.
        txtNext.Text = left == 0
            ? LanguageDataTable.GetUILanguage("topup_heart_full")
            : LanguageDataTable.GetUILanguage("topup_heart_next").With("{0:00}:{1:00}".With(left / Minute, left % Minute));
    }

    protected override void Build()
    {
        this.Size(460, 36);
        txtNext = this.AddLabel("", Styles.Gold with { Size = 24 }).Fill();
    }

    protected override void OnShow() => Update();
}
