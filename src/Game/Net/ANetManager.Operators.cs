namespace GameLib;

public partial class ANetManager
{
    /// <summary>Who speaks for the play that is about to run.</summary>
    public static IGameOperator GameOperator() => OfflineGameOperator.instance;
}
