using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>Applause for the winner: a button for everybody else, and the names of those who clap.</summary>
public sealed class UIPuzzleBattleRoyalClap : UiPart
{
    private const int Units = 6;

    /// <summary>How long everybody has to watch the winner before they can skip it.</summary>
    private const float LeastSeconds = 2.4f;

    private readonly UIPuzzleBattleRoyalClapUnit[] claps = new UIPuzzleBattleRoyalClapUnit[Units];
    private int count_;

    public Button btnClap { get; private set; } = null!;

    /// <summary>Skips the applause. It covers the whole screen.</summary>
    public Button btnSkip { get; private set; } = null!;

    public void Set(bool _can_clap)
    {
        Object.IsShown = true;
        count_ = 0;
        btnClap.Shown(_can_clap);
        btnSkip.Hidden();
        Object.After(LeastSeconds, () => btnSkip.Shown(true));
        foreach (var unit in claps) unit.OnExit();
    }

    public void Clap(string _nickname) => claps[count_++ % Units].Set(_nickname);

    public void OnExit()
    {
        Object.CancelTweens();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        btnSkip = this.AddButton().Named("Skip").Fill();
        btnSkip.IsSpringy = false;
        for (var i = 0; i < Units; i++) claps[i] = this.AddPart(new UIPuzzleBattleRoyalClapUnit()).At(i % 2 == 0 ? -470 : 470, 180 - i / 2 * 130);
        // In the corner, since the winner's name stands in the middle.
        btnClap = this.AddPrimary("battle_clap").Named("Clap").At(Anchor.BottomRight, -60, 40);
    }
}
