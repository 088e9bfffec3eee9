using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

// An outfit is decided first, then loaded, and put on in one frame, so that the avatar is never seen half dressed.
public sealed partial class MAvatar
{
    /// <summary>The objects of each worn part by the part's id, and the asset from which they were made.</summary>
    private readonly Dictionary<int, (object Asset, SceneObject[] Objects)> partsObjects = [];

    private readonly List<Action> waiting = [];

    /// <summary>The outfit that the avatar wears.</summary>
    private AvatarOutfit outfit = new();

    /// <summary>The outfit that the avatar will wear as soon as it is loaded.</summary>
    private AvatarOutfit wanted = new();

    /// <summary>The height of ordinary hair, for which nameplates needn't hang higher.</summary>
    private const float PlainTop = 1.36f;

    private int request;
    private int assetPriority_ = BundlePriority.Timed;

    /// <summary>How far hats, halos and balloons rise above an ordinary head of hair.</summary>
    public float Headroom { get; private set; }

    /// <summary>Dresses the avatar synchronously.</summary>
    public void SetAvatar(SAvatarInfo _avatar_info, string _layer, int _asset_priority, Action? _callback) =>
        SetAvatar(_avatar_info, _layer, _asset_priority, _callback, isAsync: false);

    /// <summary>
    /// Dresses the avatar once everything is loaded; until then it keeps its outfit. Callbacks of earlier, unfinished calls run together with
    /// this one.
    /// </summary>
    public void SetAvatarAsync(SAvatarInfo _avatar_info, string _layer, int _asset_priority, Action? _callback) =>
        SetAvatar(_avatar_info, _layer, _asset_priority, _callback, isAsync: true);

    public void Wear(int _parts_id, bool _allow_naked, Action? _callback) => Wear([_parts_id], _allow_naked, _callback);

    public void Wear(int[] _parts_ids, bool _allow_naked, Action? _callback) => Wear(_parts_ids, _allow_naked, _callback, isAsync: false);

    public void WearAsync(int _parts_id, bool _allow_naked, Action? _callback) => WearAsync([_parts_id], _allow_naked, _callback);

    public void WearAsync(int[] _parts_ids, bool _allow_naked, Action? _callback) => Wear(_parts_ids, _allow_naked, _callback, isAsync: true);

    /// <summary>Loads a part ahead, so that it can be put on without delay.</summary>
    public static void Preload(int _parts_id) => LoadAsync(AvatarDataTable.GetAvatarParts(_parts_id), BundlePriority.Timed, static asset =>
    {
        if (asset != null) World.Current.Single<Uploads>().Prepare(asset is Model model ? [model] : [], asset is Surface surface ? [surface] : [], static () => { });
    });

    /// <summary>Takes off the part that covers a slot, including all other slots that it covers.</summary>
    public void TakeOff(EAVATAR_PARTS _parts_type, bool _allow_naked)
    {
        if (wanted.In(_parts_type).partsID > 0) Change(next => next.TakeOff(_parts_type), _allow_naked);
    }

    public void TakeOff(int _parts_id, bool _allow_naked)
    {
        if (wanted.Has(_parts_id)) Change(next => next.TakeOff(_parts_id), _allow_naked);
    }

    public void TakeOffAll(bool _allow_naked)
    {
        skin.ShowAll();
        wanted = new AvatarOutfit();
        Change(static _ => { }, _allow_naked);
        ShowMasterToken(0);
    }

    public bool IsWearing(int _parts_id) => outfit.Has(_parts_id);

    public bool IsEquipped(EAVATAR_PARTS _type) => GetPartsInSlot(_type) > 0;

    public bool IsSlotOccupied(EAVATAR_PARTS _type) => GetPartsInSlot(_type) > 0;

    /// <summary>The id of the part that covers a slot; 0 for none.</summary>
    public int GetPartsInSlot(EAVATAR_PARTS _type) => outfit.In(_type).partsID;

    public int GetSkinIndex() => skin.Tone;

    public void ChangeSkin(int _skin_index)
    {
        skin.Use(_skin_index);
        Refresh();
    }

    /// <summary>Hides a piece of the bare body, for a close view of a part.</summary>
    public void HideSkinBodyForced(EAVATAR_SKINBODY _skin_body)
    {
        skin.Hide(_skin_body);
        Refresh();
    }

    public void HideSkinBodyAllForced()
    {
        foreach (var piece in Enum.GetValues<EAVATAR_SKINBODY>()) skin.Hide(piece);
        Refresh();
    }

    public void SetAssetPriority(int _priority) => assetPriority_ = _priority;

    private void SetAvatar(in SAvatarInfo record, string layer, int priority, Action? callback, bool isAsync)
    {
        assetPriority_ = priority;
        SetLayerByName(layer, true);
        skin.Use(Math.Max(0, record.k));
        skin.ShowAll();
        if (AvatarOutfit.Of(record) is { } asked)
        {
            wanted = asked;
        }
        else
        {
            Log.Warning($"The outfit of {record.nick} names a part that there is not.");
            wanted = new AvatarOutfit();
            wanted.Put(gender == EAVATAR_GENDER.MALE ? AvatarDataTable.MALE_CLOTHES_ID_WHEN_NO_BUNDLE : AvatarDataTable.FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE);
        }
        wanted.FillDefaults(gender);
        ShowMasterToken(record.m);
        Fetch(callback, isAsync);
    }

    private void Wear(int[] ids, bool isBareAllowed, Action? callback, bool isAsync)
    {
        var next = wanted.Copy();
        var known = 0;
        foreach (var id in ids)
        {
            if (next.Put(id))
                known++;
        }
        if (!isBareAllowed) next.FillDefaults(gender);
        if (known > 0) wanted = next;
        // The callback runs once for each part.
        Fetch(callback == null ? null : () => Array.ForEach(ids, _ => callback()), isAsync && known > 0);
    }

    private void Change(Action<AvatarOutfit> change, bool isBareAllowed)
    {
        wanted = wanted.Copy();
        change(wanted);
        if (!isBareAllowed) wanted.FillDefaults(gender);
        Fetch(null, isAsync: false);
    }

    /// <summary>Loads missing parts and puts everything on. A newer request replaces this one.</summary>
    private void Fetch(Action? callback, bool isAsync)
    {
        if (callback != null) waiting.Add(callback);
        var number = ++request;
        var missing = wanted.Parts.Where(part => !partsObjects.ContainsKey(part.Row.partsID)).ToArray();
        var found = new Dictionary<int, object>();
        if (!isAsync)
        {
            foreach (var part in missing)
            {
                if (Load(part) is { } asset)
                    found[part.Row.partsID] = asset;
            }
            PutOn(found);
            return;
        }
        var left = missing.Length;
        foreach (var part in missing)
        {
            var id = part.Row.partsID;
            LoadAsync(part.Row, assetPriority_, asset => Arrive(id, asset));
        }
        if (left == 0) PutOn(found);

        void Arrive(int id, object? asset)
        {
            if (asset != null) found[id] = asset;
            if (--left > 0 || number != request || !IsAlive) return;
            // Uploading to the graphics card takes time, too.
            World.Single<Uploads>().Prepare(found.Values.OfType<Model>(), found.Values.OfType<Surface>(), () =>
            {
                if (number == request && IsAlive) PutOn(found);
            });
        }
    }

    /// <summary>Socks have no model of their own, only a surface on the legs.</summary>
    private static void LoadAsync(in SAvatarParts row, int priority, Action<object?> callback)
    {
        if (row.parts == EEnumsAvatar.ACC_SOCKS) ResourcesLoaderAsync.LoadAsset<Surface>(row.assetID, row.partsName, true, priority, callback, () => callback(null));
        else ResourcesLoaderAsync.LoadAsset<Model>(row.assetID, row.partsName, true, priority, callback, () => callback(null));
    }

    private object? Load(in AvatarOutfit.Worn part) => part.Place == EAVATAR_PARTS.ACC_SOCKS
        ? ResourcesLoader.GetAvatarParts<Surface>(part.Row, assetPriority_)
        : ResourcesLoader.GetAvatarParts<Model>(part.Row, assetPriority_);

    /// <summary>Changes from the old outfit to the wanted one.</summary>
    private void PutOn(Dictionary<int, object> found)
    {
        foreach (var part in wanted.Parts.ToArray())
        {
            if (!partsObjects.ContainsKey(part.Row.partsID) && !found.ContainsKey(part.Row.partsID))
                Replace(part, found);
        }
        foreach (var (id, (_, objects)) in partsObjects.ToArray())
        {
            if (wanted.Has(id)) continue;
            foreach (var gone in objects) gone.Destroy();
            partsObjects.Remove(id);
        }
        outfit = wanted;
        foreach (var part in outfit.Parts)
        {
            if (!partsObjects.ContainsKey(part.Row.partsID) && found.TryGetValue(part.Row.partsID, out var asset))
                partsObjects[part.Row.partsID] = (asset, asset is Model model ? Mount(part, model) : []);
        }
        Refresh();
        Figure.IsShown = true;
        var told = waiting.ToArray();
        waiting.Clear();
        foreach (var callback in told) callback();
    }

    /// <summary>Replaces a part that can't be loaded by the default parts of its slots.</summary>
    private void Replace(in AvatarOutfit.Worn part, Dictionary<int, object> found)
    {
        Log.Error($"The part {part.Row.partsID} can't be worn.");
        wanted.TakeOff(part.Row.partsID);
        foreach (var place in part.Covers)
        {
            var spare = AvatarDataTable.GetDefaultParts(gender, place);
            if (spare == 0 || spare == part.Row.partsID || !wanted.Put(spare)) continue;
            if (partsObjects.ContainsKey(spare) || found.ContainsKey(spare)) continue;
            if (Load(wanted.Parts[^1]) is { } asset) found[spare] = asset;
            else wanted.TakeOff(spare);
        }
    }

    /// <summary>Creates the objects of a part. Clothes follow the avatar's bones; accessories are attached to a single one.</summary>
    private SceneObject[] Mount(in AvatarOutfit.Worn part, Model model)
    {
        switch (part.Place)
        {
            case EAVATAR_PARTS.ACC_HAIR: return [Hang("Acc_Back")];
            case EAVATAR_PARTS.ACC_GLASS: return [Hang("Acc_Front")];
            case EAVATAR_PARTS.ACC_HAND:
                var isRight = part.Row.acc_direction == 2;
                var held = Hang(isRight ? "Acc_Hands_R" : "Acc_Hands_L");
                held.Add(new HandParts(GetAvatarBone("Bip01") ?? Figure, isRight));
                return [held];
            case EAVATAR_PARTS.ACC_WING: return [Hang("Acc_Wing")];
            case EAVATAR_PARTS.ACC_HTAIL: return [Hang("Acc_Hands_L"), Hang("Acc_Hands_R")];
            case EAVATAR_PARTS.ACC_AMBIENT:
                var ambient = Hang("Avatar_Root");
                ambient.Add<AmbientParts>();
                return [ambient];
            default: return [Figure.AddModel(model)];
        }

        SceneObject Hang(string socket) => (GetAvatarBone(socket) ?? Figure).AddModel(model);
    }

    /// <summary>Updates skin, heels and effects for the present outfit.</summary>
    private void Refresh()
    {
        var socks = partsObjects.GetValueOrDefault(GetPartsInSlot(EAVATAR_PARTS.ACC_SOCKS)).Asset as Surface;
        var face = (partsObjects.GetValueOrDefault(GetPartsInSlot(EAVATAR_PARTS.FACE)).Asset as Model)?.Surfaces.FirstOrDefault(static surface => surface.Columns > 1);
        skin.Wear(face, socks);
        skin.Cover(body, outfit);
        foreach (var (_, objects) in partsObjects.Values)
        {
            foreach (var part in objects)
                skin.Colour(part);
        }
        rig.Grip = !IsEquipped(EAVATAR_PARTS.ACC_HAND) ? BodySwitch.None : outfit.In(EAVATAR_PARTS.ACC_HAND).acc_direction == 2 ? BodySwitch.RightHand : BodySwitch.LeftHand;
        FitHat();
        rig[BodySwitch.Hood] = Array.Exists(MeshesOf(EAVATAR_PARTS.HAIR), static mesh => mesh.Name == "hood_up") ? 1 : 0;
        rig[BodySwitch.Girth] = Girth.Of(MeshesOf(EAVATAR_PARTS.JACKET)
            .Where(static mesh => mesh.Name == "cloth")
            .SelectMany(static mesh => mesh.Vertices)
            .Select(static vertex => vertex.Position));
        heel = outfit.In(EAVATAR_PARTS.SHOES).Shoes_high / 1000;
        Headroom = MathF.Max(0, outfit.Parts.Select(TopOf).DefaultIfEmpty().Max() - PlainTop);
        ShowGrades();
    }

    private ModelMesh[] MeshesOf(EAVATAR_PARTS place) => (partsObjects.GetValueOrDefault(GetPartsInSlot(place)).Asset as Model)?.Meshes ?? [];

    /// <summary>Flattens hair and hoods beneath a hat. Beneath smaller things hair keeps its volume, and these are scaled to its size.</summary>
    private void FitHat()
    {
        var forms = MeshesOf(EAVATAR_PARTS.HAIR).SelectMany(static mesh => mesh.Levels[0].Ranges).Where(static range => range.Switch == BodySwitch.Hat);
        var fit = HatFit.Of([.. MeshesOf(EAVATAR_PARTS.ACC_HAIR).Select(static mesh => mesh.Name)], forms.Select(static range => (int)range.Value));
        rig[BodySwitch.Hat] = fit;
        foreach (var worn in partsObjects.GetValueOrDefault(GetPartsInSlot(EAVATAR_PARTS.ACC_HAIR)).Objects ?? [])
            worn.LocalScale = new Vector3(HatFit.Size(fit));
    }

    /// <summary>The height of a worn part while the avatar stands at rest.</summary>
    private float TopOf(AvatarOutfit.Worn part)
    {
        // Things that float round the avatar are no part of its height.
        if (part.Place == EAVATAR_PARTS.ACC_AMBIENT || partsObjects.GetValueOrDefault(part.Row.partsID) is not { Asset: Model model, Objects: [var worn, ..] }) return 0;
        var (top, socket) = (0f, 0f);
        for (var bone = rig.Skeleton.Find(worn.Parent!.Name); bone >= 0; bone = rig.Skeleton.Bones[bone].Parent) socket += rig.Rest[bone].Place.Y;
        foreach (var mesh in model.Meshes)
        {
            foreach (ref readonly var vertex in mesh.Vertices.AsSpan())
                top = MathF.Max(top, vertex.Position.Y * worn.LocalScale.Y + (mesh.Bones.Length > 0 ? 0 : socket));
        }
        return top;
    }
}
