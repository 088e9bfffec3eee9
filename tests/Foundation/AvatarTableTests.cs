/*
 * Checks the rules by which avatar parts are numbered, listed and worn, using a small table that
 * the constructor puts in place of the real one. The tests ask the table's static methods and
 * compare the results with part numbers whose digits carry their meaning. Two further tests cover
 * the record of what an avatar wears and the state of the master token.
 */
namespace GameLib.Tests;

public sealed class AvatarTableTests : GameFixture
{
    public AvatarTableTests() => AvatarDataTable.Use(new AvatarDataTable
    {
        tableAvatar =
        [
            Part(20400001, "p", "f", 1), Part(10100001, "f", "m", 1), Part(30700001, "u", "p", 1), Part(31200001, "i", "p", 3), Part(10100001, "s", "m", 1),
            Part(12000001, "t", "m", 2) with { set_parts = "h,j,p" },
        ],
    });

    private static SAvatarParts Part(int id, string place, string sex, int display) => new() { partsID = id, parts = place, gender = sex, dpType = display, partsName = $"Parts_{id}" };

    [Fact]
    public void NumbersSayWhereAndForWhom()
    {
        // The first digit is the sex and the next two are the area: 2-05-00011 gives 5 and
        // 3-41-99991 gives 41. Area 00 becomes 100, while the number 0 stays 0.
        Assert.Equal([5, 41, 100, 0], new[] { 20500011, 34199991, 20000000, 0 }.Select(AvatarDataTable.ConvertPartsIDToAreaIdx));
        Assert.Equal([EAVATAR_GENDER.NEUTER, EAVATAR_GENDER.NEUTER, EAVATAR_GENDER.FEMALE], new[] { 0, 34199991, 20500011 }.Select(AvatarDataTable.ConvertPartsIDToGender));
        Assert.Equal(EAVATAR_PARTS.FACE, AvatarDataTable.ConvertPartsIDToAreaEnum(10100001));
        // A set takes up the places in its set_parts, here "h,j,p".
        Assert.Equal([EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS], EEnumsAvatar.GetOccupySlot(AvatarDataTable.GetAvatarParts(12000001)));
        // Without a default part the result is 0. The flag is true for male, so false gives a
        // number that starts with 2.
        Assert.Equal((0, 0, 20100060), (AvatarDataTable.GetDefaultParts(EAVATAR_GENDER.NEUTER, EAVATAR_PARTS.FACE), AvatarDataTable.GetDefaultParts(true, EAVATAR_PARTS.ACC_WING),
            AvatarDataTable.GetDefaultParts(false, EAVATAR_PARTS.FACE)));
    }

    [Fact]
    public void ListsHoldWhatASexMayWear()
    {
        Assert.Equal([10100001, 20400001, 30700001], AvatarDataTable.AvatarPartsSortForPartScroll([20400001, 10100001, 30700001, 31200001]));
        // A woman gets parts for women and for both sexes. 31200001 is for both but has display
        // type 3, so it is missing.
        Assert.Equal([20400001, 30700001], AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, false));
        Assert.Equal(0, AvatarDataTable.GetRandomPartsIsHighClass(EAVATAR_PARTS.ACC_HTAIL));
        // The same part is found here, though the high class above has nothing for this place.
        Assert.Equal(31200001, AvatarDataTable.GetRandomPartsIsAllClass(EAVATAR_PARTS.ACC_HTAIL));
    }

    [Fact]
    public void ARecordIsChangedByPlaces()
    {
        var record = new SAvatarInfo { h = -5 };
        foreach (var (letter, place) in EEnumsAvatar.enumParts)
        {
            record.Replace(place, (int)place);
            Assert.Equal(((int)place, (int)place), (record.PartsToFiledValue(letter), record.PartsToFiledValue(place)));
        }
        var before = record;
        // Neither ALL nor motion index 3 has a field of its own, so both calls must leave the
        // record alone.
        record.Replace(EAVATAR_PARTS.ALL, 1);
        record.Replace(EAVATAR_MOTION.DANCE, 1, 3);
        Assert.Equal(before, record);
        record.Replace(EAVATAR_MOTION.DANCE, 7, 1);
        // A negative value in the record is read as 0.
        Assert.Equal((7, 0, 0), (record.y, record.PartsToFiledValue(EAVATAR_PARTS.ALL), new SAvatarInfo { h = -5 }.PartsToFiledValue("h")));
    }

    [Fact]
    public void ATokenLastsUntilNewStagesCome()
    {
        var avatar = new AvatarInterface();
        Assert.Equal(EMasterTokenState.None, avatar.GetMasterTokenState());
        // The stage is stored before the renewal, which picks it up. Asked without a stage, the
        // token exists; asked with 800, the state is Extort.
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.MasterTokenObtainStage), 812);
        avatar.RenewalMasterToken();
        Assert.Equal((EMasterTokenState.Exist, EMasterTokenState.Extort), (avatar.GetMasterTokenState(), avatar.GetMasterTokenState(800)));
    }
}
