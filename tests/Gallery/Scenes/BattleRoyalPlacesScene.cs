/*
 * Runs five battles through the same menu, each started by Fight and left again before the next.
 * The steps send the server's messages to the battle client and wait on the static properties,
 * which read the live scene. The first battle ends with an empty state from the server. The others
 * share a loop, in which the player's place decides which extra steps are added: a knock-out, a
 * warning for making no move, or a card that is open when the final result comes.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>
/// Five battles in a row. The server calls off the first. In the others the player strikes with a skill, is knocked out earlier each time,
/// and is more disappointed each time.
/// </summary>
public sealed class BattleRoyalPlacesScene : TestScene
{
    private const int Others = BattleRoyalScene.Others;

    /// <summary>The player's place in the battle in which the player has knocked out somebody.</summary>
    private const int KnockOutPlace = 7;

    /// <summary>The player's place in the battle that ends while the player reads somebody's card.</summary>
    private const int CardPlace = 18;

    /// <summary>The player's place in the battle that is lost by not making any move.</summary>
    private const int SleepersPlace = 33;

    private static PvpBattleRoyal Battle => CommonModulesInstance.instance.pvpBattleRoyal;

    /// <summary>
    /// Without a puzzle manager there is no fight, so this can be asked while scenes are still
    /// changing.
    /// </summary>
    private static bool IsFighting => PuzzleManager.instance is { } board && board.state.CurrentValue == EPuzzleState.Idle;

    private static bool IsFilmSeen => RichGirl.Parts<UIPuzzleBattleRoyalKoFilm>().Count > 0;

    /// <summary>
    /// The scene type alone isn't enough, since the loading screen may still cover the menu.
    /// </summary>
    private static bool IsInMenu => CommonModulesInstance.instance.sceneType == ESCENE_TYPE.MAIN && !CommonUIInstance.instance.isSceneLoading;

    public override void Build()
    {
        BattleRoyalScene.EnterCity();
        Step("the front page", static () => World.Current.Scenes.Open("02.Main"), static () => BattleRoyalScene.IsMenuOpen);
        Fight();
        Step("the server gives it up", static () => Battle.live.client.Receive(new RcvBattleRoyalState(0, 0, 0, 0, 0, 0, 0, 0, 0)));
        Step("and the game says so", static () => { }, static () => CommonUIInstance.instance.popup.Object.IsVisible);
        Step("the way out", static () => EscapeManager.instance.EscapePop());
        Step("leads to the menu", static () => { }, static () => IsInMenu);
        // The first three places equal the constants and bring extra steps, while 47 has none.
        // Each turn of a foreach has its own variables, so the closures can use them without a
        // copy.
        foreach (var (place, mood) in ((int, string)[])[(7, "proud"), (18, "content"), (33, "sad"), (47, "crushed")])
        {
            Fight();
            // If the skill isn't on show, nothing is pressed and the play goes on.
            Step("a skill", static () => RichGirl.Parts<UIRoyalSkill>().Find(static skill => skill.skillType == ERoyalSkillType.MoreObstacles)?.Object.GetBelow<Button>()!.Click());
            Step("flies to whom it hits", static () => Battle.live.client.Receive(new RcvBattleRoyalAttack([new(0, 23, 3, (byte)ERoyalSkillType.MoreObstacles, 3, 2, 1)])));
            Step("who trembles", static () => { });
            // Dancer 23 is the one struck by the skill two steps before.
            if (place == KnockOutPlace) Step("and goes out", static () => Battle.live.client.Receive(new RcvBattleRoyalHpState([new(23, 0, 9, 0)])));
            if (place == SleepersPlace)
            {
                Step("whoever makes no move is warned", static () => Battle.live.client.Receive(new RcvBattleRoyalIdle(20)));
                Step("and told why", static () => Battle.live.client.Receive(new RcvBattleRoyalIdle(0)));
            }
            // Only the places from the player's down are known at this point. For place 7 that is
            // 44 places, 7 to 50: the player has id 0, rank 8 goes to id 7 and rank 50 to id 49.
            Step($"out in place {place}", () => Decide(place, place));
            for (var i = 0; i < 5; i++) Step(mood, static () => { });
            if (place == KnockOutPlace)
            {
                Step("who has been put out", static () => { }, static () => IsFilmSeen);
                // Now all fifty places are reported and the player keeps the seventh. Ranks 1 to 6
                // go to ids 1 to 6, so nobody reported before changes place. The film has to make
                // way for the applause.
                Step("waits while the winner is applauded", static () => Decide(1, KnockOutPlace), static () => !IsFilmSeen && IsSeen("Clap"));
                for (var i = 0; i < 3; i++) Step("with a button beside the name", static () => { });
                // The film returns once the applause is over, and only then is there a button to
                // confirm it.
                Step("comes back", static () => { }, static () => IsFilmSeen && !IsSeen("Clap") && IsSeen("Confirm"));
                Step("and is confirmed", static () => RichGirl.Parts<Button>().Find(static button => button.Object.Name == "Confirm")?.Click());
            }
            Step("beside the result", static () => { }, static () => RichGirl.Parts<Button>().Exists(static button => button.Object.Name == "Btn_GoMain"));
            if (place == CardPlace)
            {
                Step("a dancer's card", static () => CommonUIInstance.instance.userDetailInfo.Set(1), static () => CommonUIInstance.instance.userDetailInfo.Object.IsShown);
                // The final result arrives while the card is open. The applause is awaited only
                // after the next step has closed the card.
                Step("is read to the end", static () => Decide(1, CardPlace));
                Step("before the winner is applauded", static () => CommonUIInstance.instance.userDetailInfo.Close(), static () => IsSeen("Clap"));
                Step("and the result comes back", static () => { }, static () => IsSeen("Btn_GoMain"));
            }
            Step("the way out", static () => RichGirl.Parts<Button>().Find(static button => button.Object.Name == "Btn_GoMain")?.Click());
            Step("leads to the menu", static () => { }, static () => IsInMenu);
        }
    }

    private static bool IsSeen(string button) => RichGirl.Parts<Button>().Exists(each => each.Object.Name == button);

    /// <summary>Reports all places from a given one to the last, including the player's.</summary>
    private static void Decide(int first, int mine) => Battle.live.client.Receive(new RcvBattleRoyalResult(
        30, 3, 1000, 100, 12, [.. Enumerable.Range(first, Others + 2 - first)
            .Select(rank => new SBattleRoyalResultInfo(rank == mine ? 0 : rank < mine ? rank : rank - 1, (byte)rank, (uint)(200 - 3 * rank), 0, []))]));

    /// <summary>
    /// Adds the steps from the loading screen to a board that waits for a move. Callers rely on the
    /// last condition, since they press a skill next.
    /// </summary>
    private void Fight()
    {
        Step("all have come", BattleRoyalScene.Gather, static () => Battle.isBattleRoyalUserLoadComplete);
        // The list holds ids 0 to 49, the player included.
        Step("they load", static () => Battle.live.client.Receive(new RcvBattleRoyalDoneLoad([.. Enumerable.Range(0, Others + 1)])));
        Step("the server lets them in", static () => BattleRoyalScene.Say(EBattleRoyalConnectState.PuzzlePlay, ANetManager.Instance.unixTimeStamp));
        for (var i = 0; i < BattleClock.IntroSeconds; i++) Step("the intro", static () => { });
        Step("the fight is on", static () => { }, static () => IsFighting);
    }
}
