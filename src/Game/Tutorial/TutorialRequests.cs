using GameLib.Net;
using GameLib.Packs;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tutorial;

/// <summary>Lessons at the tailor and the packs, and which lessons are finished.</summary>
public static class TutorialRequests
{
    extension(ANetManager)
    {
        public static void TutorialBlueprintAssembly(int _slot, int _bp_id, Action<int, TutorialBlueprintAssembly.Ack?> _callback) =>
            Await(new TutorialBlueprintAssembly.Req(_slot, _bp_id), _callback);

        public static void TutorialPartsDisassembly(List<int> _parts_id, Action<int, TutorialClothesDisassembly.Ack?> _callback) =>
            Await(new TutorialClothesDisassembly.Req(_parts_id), _callback);

        public static void TutorialOpenSupprtPack(int _id, int _cnt, Action<int, List<SPackObtain>?> _callback) =>
            Await(new TutorialSupportPackOpen.Req(_id, _cnt), (code, answer) =>
            {
                if (code == 0) PackRequests.CountPacks(_cnt);
                _callback(code, answer?.packObtains);
            });

        /// <summary>Stores which tutorials are finished, all of them. The callback runs whatever the result.</summary>
        public static void TutorialSave(int _state, Action _callback) => Await(new TutorialSave.Req(_state), (_, _) => _callback());
    }
}
