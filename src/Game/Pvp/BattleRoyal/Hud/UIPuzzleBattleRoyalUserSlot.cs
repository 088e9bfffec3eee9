using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>
/// A player's place in the display of a battle: the face, on a colour that warns when few lives are left, the number of obstacles, and
/// marks for the leader and for whoever strikes the player.
/// </summary>
public sealed class UIPuzzleBattleRoyalUserSlot(BattleRoyalPresenter presenter) : UiPart
{
    public const float Side = 36;

    /// <summary>How many layers a place has. What lies in the same one in all places is drawn in one go.</summary>
    public const int Layers = TextLayer + 1;

    private const int FrameLayer = 1, GroundLayer = 2, FaceLayer = 3, SignLayer = 4, TextLayer = 5;

    private const float CrossSeconds = 1, StrikerSeconds = 4;

    /// <summary>The width of the edge around a player's face.</summary>
    private const float Frame = 1;

    /// <summary>The width of the golden edge around the player's own face.</summary>
    private const float OwnFrame = 3;

    /// <summary>The height of the strip with the number of obstacles, below the chin.</summary>
    private const float Strip = 11;

    private static readonly Vector4 idleColour = Colour.Parse("#5B49A8"), warningColour = Colour.Parse("#F0A020"), dangerColour = Colour.Parse("#FF2E4E"),
        deadColour = Colour.Parse("#1C1038"), koColour = Colour.Parse("#8A6420"), fallen = Colour.Parse("#6E5F96");

    private UiBox body = null!;
    private Image ground = null!, figure = null!, deadX = null!, mine = null!, striker = null!, crown = null!, impediments = null!;
    private Label impedimentCntText = null!, ko = null!;

    public long sn { get; private set; }

    public EBattleRoyalUserSlotState state { get; private set; } = EBattleRoyalUserSlotState.Off;

    public bool isLiving => state is EBattleRoyalUserSlotState.Idle or EBattleRoyalUserSlotState.Warning or EBattleRoyalUserSlotState.Danger;

    /// <summary>Whether this player has knocked out the most others.</summary>
    public bool isFirst
    {
        get => crown.Object.IsShown;
        set => crown.Shown(value && isLiving);
    }

    public Vector3 position => Object.Position;

    public void Init(long _sn, Picture? face)
    {
        sn = _sn;
        figure.Picture = face;
        var isMine = OtherInfo.IsPlayerSn(_sn);
        mine.Shown(isMine);
        var frame = isMine ? OwnFrame : Frame;
        ground.Fill(Margins.Of(frame, frame));
        figure.Fill(Margins.Of(frame, frame));
        impediments.Along(Edge.Bottom, Strip, new Margins(frame, 0, frame, frame));
    }

    public void Set(EBattleRoyalUserSlotState _state, int _impediment_cnt)
    {
        var isNew = state != _state;
        state = _state;
        // An empty board needs no number.
        impediments.Shown(isLiving && _impediment_cnt > 0);
        impedimentCntText.Text = "{0}".With(_impediment_cnt);
        if (!isNew) return;
        ground.Tint(state switch
        {
            EBattleRoyalUserSlotState.Idle => idleColour,
            EBattleRoyalUserSlotState.Warning => warningColour,
            EBattleRoyalUserSlotState.Danger => dangerColour,
            EBattleRoyalUserSlotState.Ko => koColour,
            _ => deadColour,
        });
        figure.Shown(state != EBattleRoyalUserSlotState.Off).Tint(isLiving ? Vector4.One : fallen);
        ko.Shown(state == EBattleRoyalUserSlotState.Ko);
        deadX.Hidden();
        if (!isLiving)
        {
            striker.Hidden();
            crown.Hidden();
        }
        if (state is EBattleRoyalUserSlotState.Warning or EBattleRoyalUserSlotState.Danger) body.Throb(1.5f);
        if (state == EBattleRoyalUserSlotState.Dead)
        {
            deadX.Shown(true);
            deadX.Object.After(CrossSeconds, () => deadX.Hidden());
        }
        if (state != EBattleRoyalUserSlotState.Ko) return;
        body.Throb(1.8f);
        presenter.PlayKoBonusFx();
        presenter.AddUserKill(sn);
    }

    /// <summary>Steps forward as it strikes the player, and stays marked for a while.</summary>
    public void Strike()
    {
        body.Throb(1.9f, 0.45f);
        striker.Shown(true);
        striker.Object.CancelTweens();
        striker.Object.After(StrikerSeconds, () => striker.Hidden());
    }

    /// <summary>Shakes the place when a skill hits its player.</summary>
    public void Shake() => Object.Vary(0, 28, 0.6f, angle => Object.Angle = angle).Ease(Ease.Shake);

    protected override void Build()
    {
        body = this.Size(Side, Side).AddBox("Body").Fill();
        mine = body.AddImage("panel_card_selected").Untouchable().Fill().Hidden();
        ground = body.AddFill(deadColour).Untouchable().Fill(Margins.Of(Frame, Frame));
        figure = body.AddImage((Picture?)null, "Face").Untouchable().Hidden();
        deadX = body.AddImage("icon_cross").Untouchable().Size(32, 32).Tint(dangerColour).Hidden();
        // Crown and striker's mark both lie within the place, so that nobody takes them for the neighbour's.
        crown = body.AddImage("icon_crown").Untouchable().At(Anchor.Top, 4, 2).Size(16, 16).Tint(Colour.Parse("#FFD66B")).Hidden();
        striker = body.AddImage("badge_count").Untouchable().At(Anchor.TopLeft, 0, 0).Size(16, 16).Hidden();
        var bolt = striker.AddImage("icon_bolt").Untouchable().Size(12, 12);
        ko = body.AddLabel("KO", HudStyles.Caption with { Size = 20, Outline = 3, Colour = Colour.Parse("#FFD66B") }).Size(44, 28).Turn(12).Hidden();
        impediments = body.AddFill(Colour.Parse("#1C1038E0")).Untouchable().Hidden();
        impedimentCntText = impediments.AddLabel("", HudStyles.Caption with { Size = 14, Outline = 0, Colour = Colour.White }).Fill(new Margins(0, -4, 0, -3));
        (mine.Order, ground.Order, figure.Order) = (FrameLayer, GroundLayer, FaceLayer);
        deadX.Order = crown.Order = striker.Order = bolt.Order = impediments.Order = SignLayer;
        ko.Order = impedimentCntText.Order = TextLayer;
    }
}
