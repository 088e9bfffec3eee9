namespace GameLib.AssetBuilder.Places;

/// <summary>The ten places of the puzzle, the sets of its films and the dressing room, by the names that the game asks for.</summary>
public static class Places
{
    public static IReadOnlyDictionary<string, Func<Place>> All { get; } = new Dictionary<string, Func<Place>>
    {
        ["world_training"] = Stages.Studio,
        ["world_license"] = Stages.Theatre,
        ["world_basket_ball"] = Outdoors.Court,
        ["world_showstage"] = Stages.Concert,
        ["world_cocobeach"] = Outdoors.Beach,
        ["world_club"] = Club.Make,
        ["world_battle_royal"] = Stages.Arena,
        ["world_monashpark"] = Outdoors.FunFair,
        ["world_starstreet_boss"] = Outdoors.StarSquare,
        ["world_masterstage"] = Stages.GoldenHall,
        ["set_dance_time"] = FilmSets.DanceTime,
        ["set_game_over"] = FilmSets.GameOver,
        ["set_versus"] = FilmSets.Versus,
        ["set_royal"] = FilmSets.Royal,
        ["set_wardrobe"] = DressingRoom.Make,
        ["set_support_pack"] = FilmSets.SupportPack,
    };
}
