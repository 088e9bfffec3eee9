namespace GameLib;

/// <summary>When new stages have come, whoever had mastered the old ones loses the token to the new last rival.</summary>
public partial class FrontPage
{
    /// <summary>Whether the loss is still to be shown, and still to be spoken about.</summary>
    private bool isMasterTokenExtort_, isMasterTokenExtortPop_;

    /// <param name="last">The last stage that there is now.</param>
    private void NoteMasterToken(int last)
    {
        var avatar = PlayerInfo.Instance.avatar;
        if (avatar.masterTokenObtainStage >= last) return;
        isMasterTokenExtort_ = isMasterTokenExtortPop_ = avatar.GetMasterToken() is var won && won != 0 && won < last;
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.MasterTokenObtainStage), last);
    }

    /// <summary>Tells what the film has shown.</summary>
    private void SpeakOfMasterToken()
    {
        if (!isMasterTokenExtortPop_) return;
        isMasterTokenExtortPop_ = false;
        CommonUIInstance.instance.popup.SetMasterTokenPopup(EMasterTokenState.Extort, null);
    }
}
