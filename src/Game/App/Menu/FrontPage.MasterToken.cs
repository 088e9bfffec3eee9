using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.App;

/// <summary>When new stages have been released, players who had mastered the old ones lose their token to the new last rival.</summary>
public partial class FrontPage
{
    /// <summary>Whether the film in which the player loses the master token is still to be shown.</summary>
    private bool isMasterTokenExtort_;

    /// <summary>Whether the message that follows the film of the loss is still to be shown.</summary>
    private bool isMasterTokenExtortPop_;

    /// <param name="last">The last stage that there is now.</param>
    private void NoteMasterToken(int last)
    {
        var avatar = PlayerInfo.Instance.avatar;
        if (avatar.masterTokenObtainStage >= last) return;
        isMasterTokenExtort_ = isMasterTokenExtortPop_ = avatar.GetMasterToken() is var won && won != 0 && won < last;
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.MasterTokenObtainStage), last);
    }

    /// <summary>Shows the message that follows the film.</summary>
    private void SpeakOfMasterToken()
    {
        if (!isMasterTokenExtortPop_) return;
        isMasterTokenExtortPop_ = false;
        CommonUIInstance.instance.popup.SetMasterTokenPopup(EMasterTokenState.Extort, null);
    }
}
