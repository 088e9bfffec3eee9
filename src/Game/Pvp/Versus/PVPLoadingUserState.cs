using GameLib.Foundation;
using GameLib.Player;
using R3;

namespace GameLib.Pvp;

/// <summary>Whether a player of a match has loaded.</summary>
/// <param name="loading">The loading screen, which knows who has loaded.</param>
/// <param name="nameSize">The largest size of the name.</param>
public class PVPLoadingUserState(PvpLoading loading, float nameSize = 34) : UiPart
{
    private Label txtNick = null!;
    private Image on = null!, off = null!;
    private IDisposable? doneLoadReacitve;

    public long sn { get; private set; }

    /// <summary>Starts to wait for a player. Without a name it is looked up.</summary>
    public void Init(long _sn, string _nick)
    {
        sn = _sn;
        on.Hidden();
        off.Shown(true);
        txtNick.Text = _nick;
        if (_nick.Length == 0) OtherInfo.instance.GetOtherInfo(this, () => sn, other => txtNick.Text = other.avatar.nick);
        doneLoadReacitve?.Dispose();
        doneLoadReacitve = loading.loadDoneSnList.Where(done => done.Contains(_sn)).Take(1).Subscribe(_ => Done());
    }

    public void Done()
    {
        off.Hidden();
        on.Shown(true).SpringOpen();
    }

    protected override void Build()
    {
        txtNick = this.AddLabel("", Styles.Heading with { Size = nameSize }).Fill(new Margins(56, 0, 56, 4)).AsName();
        off = this.AddImage("icon_clock").Untouchable().At(Anchor.Right, -14, 0).Size(32, 32).Opacity(0.5f);
        on = this.AddImage("icon_check").Untouchable().At(Anchor.Right, -10, 0).Size(40, 40).Hidden();
    }

    protected override void OnDestroy() => doneLoadReacitve?.Dispose();
}
