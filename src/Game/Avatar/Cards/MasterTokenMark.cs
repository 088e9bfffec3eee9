using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// The star of players who have mastered all stages. It shines while the token is held, and is grey once new stages have been released.
/// </summary>
public sealed class MasterTokenMark : UiPart
{
    private const int Frames = 5;

    private Image masterToken = null!, masterTokenExist = null!;

    public void Set(int _master)
    {
        var state = PlayerInfo.Instance.avatar.GetMasterTokenState(_master);
        masterToken.Shown(state == EMasterTokenState.Extort);
        masterTokenExist.Shown(state == EMasterTokenState.Exist);
    }

    protected override void Build()
    {
        masterToken = this.AddImage(UIIconHelper.instance.GetIcon(EPresentType.MASTER_STAR, _is_obtain: true)).Untouchable().Fill().Hidden();
        masterToken.Material = World.Single<Skin>().Disabled;
        masterTokenExist = this.AddImage((Picture?)null, "Held").Untouchable().Fill().Hidden();
        masterTokenExist.Object.Add(new AAvatarGradeAnim
        {
            animSprite = [.. Enumerable.Range(0, Frames).Select(static frame => UIIconHelper.instance.GetIcon($"master_star_{frame}"))],
        });
    }
}
