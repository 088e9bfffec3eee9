using System.Numerics;

namespace GameLib;

/// <summary>A player of a battle, drawn small enough for all to be seen, with their danger and their obstacles.</summary>
public sealed class UIPuzzleBattleRoyalUserSlot(BattleRoyalPresenter presenter) : UiPart
{
    public const float Side = 36;

    private const float CrossSeconds = 1;

    private static readonly Vector4 idleColour = Colour.Parse("#BFE9FF"), warningColour = Colour.Parse("#FFD24A"), dangerColour = Colour.Parse("#FF5A6E"),
        deadColour = Colour.Parse("#6A5A90");

    private Image ground = null!, figure = null!, deadX = null!, mine = null!;
    private Label impedimentCntText = null!, ko = null!;

    public long sn { get; private set; }

    public EBattleRoyalUserSlotState state { get; private set; } = EBattleRoyalUserSlotState.Off;

    public Vector3 position => Object.Position;

    public void Init(long _sn)
    {
        sn = _sn;
        mine.Shown(OtherInfo.IsPlayerSn(_sn));
    }

    public void Set(EBattleRoyalUserSlotState _state, int _impediment_cnt)
    {
        var isNew = state != _state;
        state = _state;
        var isLiving = state is EBattleRoyalUserSlotState.Idle or EBattleRoyalUserSlotState.Warning or EBattleRoyalUserSlotState.Danger;
        figure.Shown(state is not (EBattleRoyalUserSlotState.Off or EBattleRoyalUserSlotState.Ko)).Tint(state switch
        {
            EBattleRoyalUserSlotState.Warning => warningColour,
            EBattleRoyalUserSlotState.Danger => dangerColour,
            EBattleRoyalUserSlotState.Dead => deadColour,
            _ => idleColour,
        });
        ground.Opacity(isLiving ? 0.75f : 0.3f);
        ko.Shown(state == EBattleRoyalUserSlotState.Ko);
        // An empty board needs no number.
        impedimentCntText.Text = isLiving && _impediment_cnt > 0 ? "{0}".With(_impediment_cnt) : "";
        if (!isNew) return;
        deadX.Hidden();
        if (state is EBattleRoyalUserSlotState.Warning or EBattleRoyalUserSlotState.Danger) this.Throb(1.5f);
        if (state == EBattleRoyalUserSlotState.Dead)
        {
            deadX.Shown(true);
            Object.After(CrossSeconds, () => deadX.Hidden());
        }
        if (state != EBattleRoyalUserSlotState.Ko) return;
        this.Throb(1.8f);
        presenter.PlayKoBonusFx();
        presenter.AddUserKill(sn);
    }

    /// <summary>Steps forward as it strikes the player.</summary>
    public void Strike() => this.Throb(1.9f, 0.45f);

    /// <summary>Trembles under a skill.</summary>
    public void Shake() => Object.Vary(0, 28, 0.6f, angle => Object.Angle = angle).Ease(Ease.Shake);

    protected override void Build()
    {
        this.Size(Side, Side);
        ground = this.AddWell().Untouchable().Fill(Margins.Of(1, 1));
        mine = this.AddImage("panel_card_selected").Untouchable().Fill(Margins.Of(-1, -1)).Hidden();
        figure = this.AddImage("icon_user").Untouchable().At(0, 1).Size(26, 26).Hidden();
        deadX = this.AddImage("icon_cross").Untouchable().Size(32, 32).Tint(dangerColour).Hidden();
        ko = this.AddLabel("KO", HudStyles.Caption with { Size = 20, Outline = 3, Colour = Colour.Parse("#FFD66B") }).Size(44, 28).Turn(12).Hidden();
        impedimentCntText = this.AddLabel("", HudStyles.Caption with { Size = 14, Outline = 2 }, Anchor.Right).At(Anchor.BottomRight, 1, -3).Size(26, 18);
    }
}
