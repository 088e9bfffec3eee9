/*
 * Tests the packed game tables from two sides. GameTables, the server's reader, must give the same
 * rows and values as the game's own table instances, and must refuse a damaged bundle. The other
 * tests go through the game's instances and check that missions and dances have their pictures and
 * that sewing has a price and a duration.
 */
using GameLib.AssetBuilder.Avatars;

namespace GameLib.Tests;

/// <summary>The tables as the server reads them.</summary>
public sealed class GameTablesTests : GameFixture
{
    private static readonly string path = Path.Combine(AppContext.BaseDirectory, "bundles", "game_data");

    [Fact]
    public void TheServerReadsWhatTheGameReads()
    {
        var tables = GameTables.Open(path);

        Assert.Equal(GradeDataTable.instance.tableGradeUpgrade, tables.Rows<SGradeUpgrade>("grade.tableGradeUpgrade"));
        Assert.Equal(PuzzleDataTable.instance.tablePuzzleLevelInfo, tables.Rows<SPuzzleStageInfo>("puzzle.tablePuzzleLevelInfo"));
        Assert.Equal(GameDataTable.instance.characters_common_use, tables.Value<string>("gamedata.characters_common_use"));
        // A wrong name must throw: an empty list would look like a table that has no rows.
        Assert.Throws<InvalidDataException>(() => tables.Rows<SGradeUpgrade>("grade.tableNothing"));
    }

    [Fact]
    public void EveryStepOfTheBattlePathShowsItsBomb()
    {
        var steps = SeasonPathDataTable.instance.tableSeasonPath.Select(static row => (EMissionType)row.missionType).Where(static type => type != EMissionType.PlayBattleRoyal);
        // The type is put into the message, since a null icon alone wouldn't tell which mission
        // lacks it.
        Assert.All(steps, static type => Assert.True(SSeasonPath.GetBattlePathMissionIcon(type) != null, $"{type}"));
    }

    [Fact]
    public void EveryDanceHasItsPicture()
    {
        var dances = AvatarMotionDataTable.instance.tableAvatarMotion;
        Assert.All(dances, static row => Assert.True(AvatarMotionDataTable.GetAvatarMotionIcon(row.partsID) != null, row.partsName));
        // The opposite direction: a picture that no dance refers to is reported as well.
        Assert.Empty(MotionIcons.Pictures("").Select(static picture => picture.Name).Except(dances.Select(static row => row.icon)));
    }

    [Fact]
    public void WhatCanBeSewnTakesDenAndTime() => Assert.All(TailorShopDataTable.instance.tableBlueprintInfo, static row =>
    {
        Assert.True(TailorShopDataTable.BpAssemblyNeedMaterial(row.bpID).Den > 0, $"{row.bpID} costs no den");
        Assert.True(TailorShopDataTable.GetBlueprintAssemblyTime(AvatarDataTable.GetAvatarParts(row.partsID)) > 0, $"{row.bpID} takes no time");
    });

    [Fact]
    public void DamagedTablesAreRefused()
    {
        var damaged = File.ReadAllBytes(path);
        // Eight bytes in the middle are overwritten and the length stays the same, so the damage
        // shows in the contents alone. This is done to a copy, because other tests read the real
        // file.
        damaged.AsSpan(damaged.Length / 2, 8).Fill(0x5A);
        var copy = Path.GetTempFileName();
        File.WriteAllBytes(copy, damaged);

        Assert.Throws<InvalidDataException>(() => GameTables.Open(copy));
        File.Delete(copy);
    }
}
