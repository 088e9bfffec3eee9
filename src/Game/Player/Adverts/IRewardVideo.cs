namespace GameLib.Player;

/// <summary>Receives the result of an advert that was watched for a reward.</summary>
public interface IRewardVideo
{
    /// <summary>Called when the film was watched to the end.</summary>
    void OnRewardedVideoSuccess(string _type, double _amount);

    void OnRewardedVideoFailed();

    /// <summary>The server has found that it was watched too early.</summary>
    void OnAdsTimerError();
}
