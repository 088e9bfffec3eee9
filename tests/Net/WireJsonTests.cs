/*
 * Checks the JSON form of the messages in FNetProtocol: the names and order of members, what may
 * be missing, and whether answers survive being written and read. Commands finds the public nested
 * types by reflection, so a new command is tested without a change here. It needs a nested Req
 * with a path, and a nested Ack that can be created without arguments.
 */
using System.Text;
using System.Text.Json;

namespace GameLib.Tests;

public sealed class WireJsonTests
{
    private static IEnumerable<Type> Commands => typeof(FNetProtocol).GetNestedTypes();

    [Fact]
    public void MembersKeepTheirNamesAndOrder()
    {
        const string Letters = "k,f,h,j,p,s,r,u,g,n,c,w,t,e,i,a,x,y,z,v,m";
        var avatar = JsonDocument.Parse(WireJson.Write(new SAvatarInfo())).RootElement.EnumerateObject().Select(static key => key.Name);
        Assert.Equal("nick,sex,grade,exp,fp," + Letters, string.Join(',', avatar));
        Assert.Equal("""{"acntType":1,"acntId":"가"}""", Text(new FNetProtocol.AccountDeleteCancel.Req(1, "가")));
        Assert.Equal("{}", Text(new FNetProtocol.IssueGuestId.Req()));
        Assert.Equal("""{"ErrCd":0,"beginKey":"","easy":0}""", Text(new FNetProtocol.PuzzleNormalStageBegin.Ack()));
    }

    [Fact]
    public void AnAnswerMayLackMembersAndARequestMayNot()
    {
        // Members that the answer lacks get empty values instead of null, down to those of nested
        // objects.
        var answer = WireJson.Read<FNetProtocol.GetPlayerInfo.Ack>("""{"vip":5,"avatar":{"nick":"별"},"new":1}"""u8);
        Assert.Equal((5, "별", ""), (answer.vip, answer.avatar.nick, answer.avatar.sex));
        Assert.Empty(answer.buffs);
        Assert.Equal(0, answer.balance.d);

        // Lacking a member is allowed, but an explicit null is not, whether for a member or the
        // whole answer.
        Assert.Throws<JsonException>(static () => WireJson.Read<FNetProtocol.GetPlayerInfo.Ack>("""{"buffs":null}"""u8));
        Assert.Throws<JsonException>(static () => WireJson.Read<FNetProtocol.GetPlayerInfo.Ack>("null"u8));
        Assert.Throws<JsonException>(static () => WireJson.Read<FNetProtocol.PuzzleNormalStageClear.Req>("""{"stage":1}"""u8));
    }

    [Fact]
    public void EveryCommandHasAPathAndAnAnswerThatSurvivesTheWay()
    {
        var paths = new HashSet<string>();
        foreach (var command in Commands)
        {
            var path = FReq.PathOf(command.GetNestedType("Req")!);
            Assert.Matches("^[a-zA-Z]+/[a-zA-Z0-9]+$", path);
            // Add returns false for a path that is already taken, which only user/info may be.
            Assert.True(paths.Add(path) || path == "user/info", path);

            var type = command.GetNestedType("Ack")!;
            var json = JsonSerializer.Serialize(Activator.CreateInstance(type), type, WireJson.Options);
            // Compares texts, so the message types need no equality of their own.
            Assert.Equal(json, JsonSerializer.Serialize(JsonSerializer.Deserialize(json, type, WireJson.Options), type, WireJson.Options));
            Assert.DoesNotContain("null", json);
        }
    }

    private static string Text<T>(T message) => Encoding.UTF8.GetString(WireJson.Write(message));
}
