namespace GameLib.Tests;

/// <summary>A player asks for a match and leaves again, just as the connection fails or comes back. The player must not be called into that match.</summary>
internal sealed class SecondThoughts(Random luck) : Circumstance
{
    /// <summary>How long to wait if the player has no time now.</summary>
    private const float UntilNextTrySeconds = 3;

    /// <summary>How long the menu takes to open a lobby.</summary>
    private const float UntilOpenSeconds = 3;

    /// <summary>How long a lost chat takes to come back.</summary>
    private const float UntilBackSeconds = 8;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        if (!machine.IsIn || !TryAsk(life, machine)) life.After(UntilNextTrySeconds, () => Happen(life, machine));
    }

    public override string ToString() => "somebody thinks better of a match";

    private bool TryAsk(Surroundings life, PlayersMachine machine)
    {
        using var visit = machine.World.Enter();
        if (Root.sceneType != ESCENE_TYPE.MAIN || !Company.IsFree) return false;
        var isBattle = luck.Next(2) == 0 && Root.pvpBattleRoyal.IsBattleRoyalProgress();
        if (isBattle) Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, UIGameRoomInvitation.GoToParty);
        else CanvasMain.instance!.GoToPlace(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        life.Pass(UntilOpenSeconds);
        if (!Company.IsFree || TutorialPlaces.Find(isBattle ? "Matching" : "Ranked")?.Get<Button>() is not { IsInteractable: true } button) return false;
        machine.Player.Tell("asks for a match, and thinks better of it");
        if (isBattle)
        {
            button.Click();
            life.Pass(19 - luck.NextSingle() * 4);
            machine.IsCutOff = true;
        }
        else
        {
            machine.CutLines();
            button.Click();
            for (var left = UntilBackSeconds; left > 0 && !Root.netChatClient.isConnected; left -= Surroundings.Frame) life.Pass(Surroundings.Frame);
        }
        var hasLeft = Root.sceneType == ESCENE_TYPE.MAIN;
        if (hasLeft) TutorialPlaces.Find("Back")?.Get<Button>()?.Click();
        life.Pass(luck.NextSingle() * 5);
        machine.IsCutOff = false;
        life.Pass(15);
        if (hasLeft && Root.sceneType is ESCENE_TYPE.PVP_LOADING or ESCENE_TYPE.BATTLE_ROYAL_LOADING or ESCENE_TYPE.INGAME) life.Note("Whoever had left the lobby was called into a match.");
        return true;
    }
}
