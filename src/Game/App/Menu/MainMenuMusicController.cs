using GameLib.Foundation;

namespace GameLib.App;

/// <summary>A strip at the edge that slides out: it shows the song and can restart or change it.</summary>
public sealed class MainMenuMusicController : UiPart, IUpdated
{
    /// <summary>Wide enough for a band, a song and its tempo in letters of full size.</summary>
    private const float Width = 560;

    private const float Handle = 58, Closed = Width - Handle;

    private UIFlowText txtMusic = null!;
    private bool isEnter_;
    private string song = "";

    public void Refresh(string file) => txtMusic.Set(BgmDataTable.GetBgmName(song = file), false);

    /// <summary>Shows the name of the song that plays, which may begin late or change by itself.</summary>
    public void Update()
    {
        var playing = SoundManager.instance.currBgmFileName;
        if (playing != song) Refresh(playing);
    }

    public void OnEnter() => Slide(true, Ease.OutCubic);

    public void OnExit() => Slide(false, Ease.InCubic);

    protected override void Build()
    {
        this.Size(Width, 62);
        this.AddImage("panel_card").Untouchable().Fill();
        this.AddIconButton("music_on").Named("btnInput").At(Anchor.Left, 5, 1).Size(50, 50).OnTap(() =>
        {
            if (isEnter_) OnExit();
            else OnEnter();
        });
        txtMusic = this.AddPart(new UIFlowText(Styles.Heading with { Size = 21 })).Fill(new Margins(Handle + 8, 8, 118, 10));
        this.AddIconButton("retry").Named("btnReplay").At(Anchor.Right, -62, 1).Size(46, 46).OnTap(SoundManager.ReplayCurrBGM);
        this.AddIconButton("arrow_right").Named("btnNext").At(Anchor.Right, -12, 1).Size(46, 46).OnTap(PlayNext);
        Place(Closed);
    }

    protected override void OnShow() => Refresh(SoundManager.instance.currBgmFileName);

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        Object.CancelTweens();
        isEnter_ = false;
        Place(Closed);
    }

    /// <summary>Does nothing while the next song is still loading.</summary>
    private void PlayNext()
    {
        if (!SoundManager.instance.isBgmLoadComplete) return;
        if (SoundManager.isEnableBGM) SoundManager.PlayBGM(ESOUND_BGM.Main);
        else SoundManager.SwitchOnBGM();
        Refresh(SoundManager.instance.currBgmFileName);
    }

    private void Slide(bool isOut, Ease ease)
    {
        isEnter_ = isOut;
        if (isOut) EscapeManager.PushEscape(Object.Id, OnExit, _is_beside: true);
        else EscapeManager.RemoveEscape(Object.Id);
        Object.CancelTweens();
        Object.Vary(Box.Offset.X, isOut ? 0 : Closed, CommonModulesInstance.tweenTime, Place).Ease(ease);
    }

    private void Place(float x) => Box.Offset = new(x, Box.Offset.Y);
}
