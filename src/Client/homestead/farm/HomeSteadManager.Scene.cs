/*
 * Builds and removes the nodes of a homestead map, and keeps what stands there in three
 * dictionaries. Load fetches a model and furnishes its node later in a callback, so two loads for
 * one place can overlap; the callback therefore destroys what it finds there before it registers
 * its own node. Buildings and crops go through LoadMMOObjects, which passes a parent node back to
 * the spawn methods. The entries in _equipList and _collectionList are kept apart from these
 * objects. A field and its crop share one number.
 */
namespace Qinglan;

// The buildings, fields and crops that stand in the map of a homestead.
partial class HomeSteadManager
{
    const float BuildingHeight = 0.9f, SecondsToHarvest = 2;

    /// <summary>Where the player goes when no field is free.</summary>
    static readonly Vector3 idlePoint = new(3.5f, 0, 19);

    /// <summary>The objects that stand on the map: buildings by their places, crops and fields by the numbers of the fields.</summary>
    readonly Dictionary<int, CharacterHomeSteadBuild> _homeSteadBuildList = [];
    readonly Dictionary<int, CharacterCollection> _collectionItemList = [];
    /// <summary>
    /// Sorted, so that GoToMakePlant tries the fields in ascending order of their numbers.
    /// </summary>
    readonly SortedDictionary<int, homesteadFieldAction> _framFileds = [];

    /// <summary>Whether the player has set out for a building, and for a field. Both stay true if he then goes elsewhere.</summary>
    public bool _isBuildPathFingding, _isCollectPathFinding;

    static bool InHomeMap => Global.InMapType(MapCate.Home);

    /// <summary>
    /// Removes the objects but leaves the entries in _equipList and _collectionList, from which
    /// createAllHomeSteadBuild and createAllHomeCollections can build them again.
    /// </summary>
    public void destoryHomeSteadDatas()
    {
        destroyAllItemCollections();
        destroyAllHomeSteadBuilds();
        destoryAllFileds();
    }

    public void destroyAllItemCollections() => DestroyAll(_collectionItemList);
    public void destroyAllHomeSteadBuilds() => DestroyAll(_homeSteadBuildList);
    public void destoryAllFileds() => DestroyAll(_framFileds);

    // ---- buildings

    public CharacterHomeSteadBuild? GetHomeSteadBuild(int equipPos) => Standing(_homeSteadBuildList, equipPos);

    public void createHomeSteadBuild(uint id, int pos)
    {
        // Checks for a building that already stands. One that is still loading is not seen here,
        // so the callback in spawnHomeSteadBuildNetElse clears the place again.
        if (GetHomeSteadBuild(pos) is null) LoadMMOObjects.Instance.AddHomeSteadBuildObj(new(id, pos));
    }

    public void createAllHomeSteadBuild()
    {
        foreach (var building in _equipList.Values) createHomeSteadBuild(building.equipId, building.equipPos);
    }

    public void spawnHomeSteadBuildNetElse(NetHomeBuildVo buildVo, Node parent)
    {
        if (FindGuildVoById((int)buildVo.equipId) is not { } row) return;
        Load(row.TemplatePath, row.Pos, row.Name, parent, node =>
        {
            // Half the size in the row becomes the side of the hit box, and the capsule's radius
            // is half of the width: a Value of 4 gives a width of 2 and a radius of 1.
            var (wide, deep) = (row.boxSize.Value / 2, row.boxSize.Value2 / 2);
            node.Add<HitCapsule>(body =>
                (body.Trigger, body.Radius, body.Height, body.Center) = (true, wide / 2f, BuildingHeight, new(0, BuildingHeight / 2, 0)));
            node.Add<HitBox>(box => (box.Center, box.Size) = (default, new(wide, BuildingHeight, deep)));
            node.Tag = "UIHome";
            Destroy(_homeSteadBuildList, buildVo.equipPos);
            _homeSteadBuildList[buildVo.equipPos] = node.Add<CharacterHomeSteadBuild>(
                made => (made.equipId, made.level, made.type, made.equipPos) = (row.Id, row.level, row.type, buildVo.equipPos));
            // The house gets no tap action and no name over it, so code that goes through the
            // buildings must expect a missing HomeSteadAction.
            if (row.type == Home_Build_Type.Type_Home) return;
            node.Add<HomeSteadAction>();
            ShowName(node, row.Name, (int)row.Id, BuildingHeight + 0.2f);
        });
    }

    /// <summary>
    /// Unlike destroyAllHomeSteadBuilds, this also drops the entry of the player's own building, so
    /// createAllHomeSteadBuild does not bring it back.
    /// </summary>
    public void destroyHomeSteadBuild(int equipPos)
    {
        Destroy(_homeSteadBuildList, equipPos);
        if (_isMyHome) _equipList.Remove(equipPos);
    }

    public void ResetAllBuildIsPathFinding()
    {
        foreach (var building in _homeSteadBuildList.Values.Where(building => building.Exists))
            building.Node.GetOrNull<HomeSteadAction>()?.isPathFinding = false;
    }

    // ---- crops

    public CharacterCollection? GetHomeSteadCollection(int fieldIndex) => Standing(_collectionItemList, fieldIndex);

    public void createHomeCollection(uint id, int pos, uint endTime)
    {
        if (GetHomeSteadCollection(pos) is null) AddHomeSteadFarmObj(id, endTime, pos);
    }

    public void createAllHomeCollections()
    {
        foreach (var crop in _collectionList.Values) createHomeCollection(crop.Id, crop.plantPos, crop.EndTime);
    }

    public void AddHomeSteadFarmObj(uint cropId, uint endTime, int pos) => LoadMMOObjects.Instance.AddHomeSteadFarmObj(new(cropId, endTime, pos));

    /// <summary>
    /// Replaces the object only. destroyItemCollection would not do here: it would free the field
    /// and forget the crop while the new model loads.
    /// </summary>
    public void changeFarmCollection(uint cropId, uint endTime, int pos)
    {
        Destroy(_collectionItemList, pos);
        AddHomeSteadFarmObj(cropId, endTime, pos);
    }

    public void spawnCollectionNetElse(NetHomeSteadCrop item, Node parent)
    {
        if (!InHomeMap || FindFarmInfieldByID(item.plantPos) is not { } field) return;
        if (FindFarmCropByID((int)item.Id) is not { } crop)
        {
            Log.Error($"{item.Id} is not exist!");
            return;
        }
        // Decides between two looks: above 0 the crop still grows, at 0 or below it is ripe and
        // shows its name.
        int remainTime = ViewHelper.getEndTime(item.EndTime);
        string name = ItemTemplate.Of(crop.getItemID).name;
        var row = new CollectionVo
        {
            itemID = crop.getItemID, name = name, type = Collection_Type.Collection_Type_Home, collectTime = SecondsToHarvest, dongzuo = "action_caiji",
        };
        Load(remainTime > 0 ? crop.growModel : crop.grownUpModel, field.pos, name, parent, node =>
        {
            Destroy(_collectionItemList, item.plantPos);
            var thing = _collectionItemList[item.plantPos] =
                node.Add<CharacterCollection>(made => (made.Row, made.instance_id, made.pos) = (row, crop.id, field.pos / PathGrid.CellSize));
            AddPlot(node);
            (thing.action = node.Add<CollectionAction>()).Init(thing);
            // If the field has not loaded yet, nothing happens here, and createFramFiledById sets
            // the flag once the field is there.
            FindFarmFiledById(item.plantPos)?.IsCrop = true;
            // When the time is up, the crop is spawned anew with the same end time. The remaining
            // time is then worked out again, which leads to the ripe model, or to another wait if
            // some time is left.
            if (remainTime > 0) thing.After(remainTime, () => changeFarmCollection(item.Id, item.EndTime, item.plantPos));
            else ShowName(node, name, item.plantPos, 0.3f);
        });
    }

    /// <summary>
    /// Makes the field take taps again, and on the player's own homestead forgets the crop, so that
    /// createAllHomeCollections does not bring it back.
    /// </summary>
    public void destroyItemCollection(int fieldIndex)
    {
        Destroy(_collectionItemList, fieldIndex);
        FindFarmFiledById(fieldIndex)?.IsCrop = false;
        if (_isMyHome) _collectionList.Remove(fieldIndex);
    }

    // ---- fields

    public homesteadFieldAction? FindFarmFiledById(int id) => Standing(_framFileds, id);

    public void createFramFileds()
    {
        for (int id = 1; id <= HomeFarmMaxNum; id++) createFramFiledById(id);
    }

    public void createFramFiledById(int id)
    {
        if (FindFarmInfieldByID(id) is not { } row || FindBaseVoByLevel(_homeSteadBaseLevel) is not { } home) return;
        // Fields are numbered from 1, so Tian is the last open one: with a Tian of 6, field 6 is
        // open and field 7 locked.
        bool locked = id > home.Tian;
        Load(locked ? row.lockModel : row.nomarlModel, row.pos, $"{id}", parent: null, node =>
        {
            Destroy(_framFileds, id);
            var box = AddPlot(node);
            var field = _framFileds[id] = node.Add<homesteadFieldAction>(made => (made.box, made._instanceID, made._isLock) = (box, id, locked));
            // The crop may have loaded before its field, so the flag is taken from the crops that
            // stand now.
            field.IsCrop = GetHomeSteadCollection(id) is not null;
        });
    }

    /// <summary>Builds anew the fields that this level of the home opens.</summary>
    public void changeFieldTemplate(int level)
    {
        if (FindBaseVoByLevel(level) is not { } reached || FindBaseVoByLevel(level - 1) is not { } before) return;
        // Goes through the numbers between the two levels: from a Tian of 4 to one of 6, fields 5
        // and 6 are rebuilt. _homeSteadBaseLevel must already be the new level, or they come out
        // locked.
        for (int id = before.Tian + 1; id <= reached.Tian; id++) createFramFiledById(id);
    }

    public void ResetAllFieldIsPathFinding()
    {
        foreach (var field in _framFileds.Values) field.isPathFinding = false;
    }

    /// <summary>Leads the player to the first free field.</summary>
    public void GoToMakePlant()
    {
        // Any stops at the first field that returns true, and by then that call has already opened
        // the list or sent the player walking. Locked and planted fields return false without a
        // message.
        if (!InHomeMap) ViewHelper.DisplayMessageLanguage("HomeStead_Plant_At_Home");
        else if (!_framFileds.Values.Any(field => field.Exists && field.GoToMakePlant(show: false))) HomeSteadWalk.To(idlePoint);
    }

    // ---- what all three share

    /// <summary>The first building, field or crop among these nodes, if the player is on his own farm.</summary>
    public Node? ThingAmong(IEnumerable<Node> nodes) => InHomeMap && _isMyHome
        ? nodes.FirstOrDefault(static node => node.GetOrNull<HomeSteadWalk>() is not null || node.GetOrNull<CollectionAction>() is not null)
        : null;

    static void Load(string model, Vector3 at, string name, Node? parent, Action<Node> furnish)
    {
        if (!InHomeMap) return;
        // The scene is noted before loading. If the player has moved to another one when the model
        // arrives, the callback drops it, so that no building or crop appears in the wrong map.
        int scene = CharacterPlayer.character_property.getServerSceneID();
        BundleMemManager.Instance.loadTemplate(model, template =>
        {
            if (template is null || scene != CharacterPlayer.character_property.getServerSceneID()) return;
            var node = BundleMemManager.Instance.instantiateObj(template, bDestroy: true);
            node.Name = name;
            if (parent.Exists) node.Parent = parent;
            // The position is set before furnish runs, so the callbacks get a node that is already
            // in its place.
            node.Add<KeepPosInCamera>().changePos(at, false);
            furnish(node);
        });
    }

    /// <summary>
    /// A field and its crop get the same box at the same position. IsCrop therefore disables the
    /// field's box while a crop stands there.
    /// </summary>
    static HitBox AddPlot(Node node) => node.Add<HitBox>(box => (box.Trigger, box.Center, box.Size) = (true, new(0, 0.05f, 0), new(0.7f, 0.1f, 0.8f)));

    static void ShowName(Node node, string name, int id, float height) =>
        node.Add<NameShow>().GenerateHeadUI(name, id, NAME_SHOW_TYPE.NST_NPC, height, 0, null);

    /// <summary>
    /// An entry can outlive its node, so a component that no longer exists counts as absent.
    /// </summary>
    static T? Standing<T>(IDictionary<int, T> objects, int key) where T : Component => objects.TryGetValue(key, out var one) && one.Exists ? one : null;

    static void Destroy<T>(IDictionary<int, T> objects, int key) where T : Component
    {
        Standing(objects, key)?.Node.Destroy();
        // Runs even if the node is already gone, which clears stale entries.
        objects.Remove(key);
    }

    static void DestroyAll<T>(IDictionary<int, T> objects) where T : Component
    {
        // The keys are copied because Destroy removes entries, and a SortedDictionary such as
        // _framFileds throws if it changes while it is enumerated.
        foreach (int key in objects.Keys.ToArray()) Destroy(objects, key);
    }
}
