/*
 * Registers the console commands that need no particular scene, and makes friend requests from
 * test players. AddCommonCommands fills commandDic_, whose handlers get the typed words with the
 * command's own name first. Most server work ends in a callback that logs the result. The friend
 * command runs as a coroutine: Follow signs in one test player at a time through Enter, sends the
 * request as that player and waits for the answer before the next.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>Commands that work everywhere.</summary>
public partial class DevPresenter
{
    private const int Hearts = 5, Friends = 20;

    /// <summary>Signs in test players one after the other, and lets each ask to be the player's friend.</summary>
    public void TempFollowFriend(int count)
    {
        Log("친구 신청 중입니다. 잠시만 기다려주세요.");
        // The player's number is read here, before the first test player signs in. Counts above 20
        // are cut to 20.
        Start(Follow(PlayerInfo.Instance.playerSN, Math.Min(count, Friends)));
    }

    private void AddCommonCommands()
    {
        commandDic_.Add("urgent", static _ => { });
        AddNumbered("tuto", _ => LogError("튜토리얼 수정 전 까진 사용할 수 없는 명령어 입니다."));
        commandDic_.Add("tclear", _ =>
        {
            TutorialManager.ClearTutorial();
            Log("현재 진행중인 튜토리얼이 강제 종료 되었습니다.");
        });
        commandDic_.Add("tclearall", _ =>
        {
            var tutorial = PlayerInfo.Instance.tutorial;
            // Adding the steps up gives the union of their flags as long as each step is a bit of
            // its own. The present state is merged in, so bits outside the enum stay set.
            var all = tutorial.state | Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step);
            ANetManager.TutorialSave(all, () =>
            {
                PlayerInfo.Instance.tutorial = tutorial with { state = all };
                Log("모든 튜토리얼이 클리어 상태로 변경 되었습니다.");
            });
        });
        commandDic_.Add("hbuy", _ =>
        {
            Log("하트 5개 구매 중입니다. 잠시만 기다려주세요.");
            var cost = GamePriceInfo.CostOf(EPresentType.HEART, Hearts);
            // A failed purchase hands null to done, and the receipt is then checked for null, so
            // success is logged only when there is one.
            Purchase.Pay(done => ANetManager.BuyHeart(cost.giftValue, code => done(code == 0 ? [new SObtain(EPresentType.HEART, Hearts)] : null)), cost, receipt =>
            {
                if (receipt != null) Log($"<color='{Good}'>하트 5개 구매 완료했습니다.</color>");
            });
        });
        commandDic_.Add("speed", words =>
        {
            // Without a readable number the command reports an error and also sets the speed back
            // to 1.
            var speed = words.Length == 2 ? Number(words) : null;
            if (speed == null) CommendError();
            SetSpeed(speed ?? 1);
        });
        AddSwitch("sfxlog", isOn =>
        {
            SoundManager.instance.isSFxLog = isOn;
            Log($"사운드 이펙트 로그가 {(isOn ? "켜졌" : "꺼졌")}습니다.");
        });
        AddNumbered("friend", TempFollowFriend);
        commandDic_.Add("cls", _ => LogClear());
    }

    /// <summary>
    /// Each round waits for isOver, so every path through Enter has to call back once, or the loop
    /// stops there for good. A failed sign-in ends its round without a request, and the next player
    /// still gets a turn.
    /// </summary>
    private IEnumerator<Wait> Follow(long player, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var isOver = false;
            Enter(i, code =>
            {
                if (code == 0) ANetManager.AskWithAllErrors(new FNetProtocol.FollowFriend.Req([player], 0), (_, _) => isOver = true);
                else isOver = true;
            });
            yield return Wait.Until(() => isOver);
        }
        Log($"<color='{Good}'>친구 신청이 완료 되었습니다. 종료 후 다시 실행해주세요.</color>");
    }

    /// <summary>Signs in a test player, who is created the first time.</summary>
    private void Enter(int number, Action<int> then)
    {
        var type = UserAuth.GetAcntTypeByAuthTarget(AuthTarget.Guest);
        // The names run from friend-test-0 to friend-test-19, so a later run signs in the same
        // accounts instead of creating more.
        var id = $"friend-test-{number}";
        var os = (int)UserAuth.instance.osCode;
        ANetManager.SignIn(type, id, os, (code, _) =>
        {
            // A missing account is no error here: it is created, and Joined calls back in place of
            // the branch below.
            if (code == ApiError.NoPlayer)
            {
                ANetManager.SignUp(type, id, os, $"친구테스트용{number}", Random.Shared.Next(2) == 0 ? "f" : "m", Random.Shared.Next(FNetProtocol.AvatarSkinChange.Skins), Joined);
            }
            else
            {
                if (code != 0) LogError("서버 통신중 문제가 발생했습니다. 다른 아이디로 로그인 하는데 실패했습니다.");
                then(code);
            }
        });

        void Joined(int code)
        {
            if (code != 0)
            {
                LogError(code switch
                {
                    10202 => "중복된 닉네임 입니다.",
                    10201 => "중복된 계정 입니다.",
                    _ => "서버 통신중 문제가 발생했습니다. 계정 생성 하는데 실패했습니다.",
                });
            }
            then(code);
        }
    }
}
