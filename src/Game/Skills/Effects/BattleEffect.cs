using System.Numerics;
using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat.Skills;

/// <summary>
/// What is seen and heard when something happens to a fighter: layers of particles that fit themselves to the figure,
/// and a sound. It plays anew whenever it is switched on.
/// </summary>
public sealed class BattleEffect(BattleEffectDef def) : Component
{
    public const string OffensiveCast = "FX_Skill_Offensive", SupportCast = "FX_Skill_Support";
    public const string HealLife = "FX_Heal_Life", HealShield = "FX_Heal_Shield", Summon = "FX/Summon";

    /// <summary>Offsets are written in hundreds of canvas units.</summary>
    const float CanvasUnits = 100;
    const float UsualChest = 25, UsualHeight = 55, LobHeight = 38;

    /// <summary>The chest of a figure of the usual size.</summary>
    public static readonly Vector3 UsualOffset = new(0, UsualChest / CanvasUnits, 0);

    readonly List<(EffectLayer Layer, ParticleEmitter Emitter)> layers = [];
    bool isPlaced;

    public bool DestroyWhenDone { get; set; }

    /// <summary>Where shots start; without one, at the fighter whose turn it is.</summary>
    public Node? Source { get; set; }

    Node Node => (Node)Owner;

    /// <summary>Plays an effect once on a fighter. On a taller figure it is lifted to the chest.</summary>
    public static void Show(string path, Fighter fighter, Vector3? offset = null) =>
        Show(path, fighter.GO, (offset ?? UsualOffset) * CanvasUnits + new Vector3(0, fighter.FXOffsetY - UsualChest, 0));

    /// <summary>Plays an effect once in the middle of a fighter's row, mirrored on the party's side.</summary>
    public static void ShowOnRow(string path, Fighter fighter, Vector3 offset)
    {
        var middle = fighter.Formation.IsFront() ? FormationTile.FRONT_CENTER : FormationTile.BACK_CENTER;
        var effect = Show(path, GroundCombatManager.Instance.Ground.GetTile(fighter.FormationTileSide, middle), offset * CanvasUnits);
        if (fighter is not FighterEnemy) effect?.Owner.Scale = new(-1, 1, 1);
    }

    public static BattleEffect? Show(string path, Node parent, Vector3 position)
    {
        if (parent.World.Get<Templates>().Instantiate(path, parent)?.Get<BattleEffect>() is not { } effect)
        {
            Log.Warn($"FX ID:{path} - Not found");
            return null;
        }
        effect.Owner.Position = position;
        effect.DestroyWhenDone = true;
        return effect;
    }

    protected override void OnCreate()
    {
        foreach (var layer in def.Layers) layers.Add((layer, Node.AddChild(new ParticleEmitter(layer.Particles).At(0, 0))));
    }

    protected override void OnActivated()
    {
        isPlaced = false;
        if (def.Sound != "") World.Get<Sounds>().Play(def.Sound, delay: def.SoundDelay);
    }

    /// <summary>Whoever shows an effect gives it its place afterwards, so the layers find theirs at the end of that frame.</summary>
    protected override void OnLateFrame()
    {
        if (!isPlaced) Place();
        else if (DestroyWhenDone && layers.TrueForAll(layer => layer.Emitter.IsDone)) Owner.Destroy();
    }

    void Place()
    {
        isPlaced = true;
        var fighter = Owner.GetAbove<Fighter>();
        if (def.Mirrors && fighter?.FormationTileSide == FormationTileSide.Left) Owner.Scale = new(-1, 1, 1);
        var (chest, height) = fighter == null ? (UsualChest, UsualHeight) : (fighter.FXOffsetY, fighter.Height);
        foreach (var (layer, emitter) in layers)
        {
            emitter.Position = layer.Place switch
            {
                EffectPlace.Feet => new(0, -Owner.Position.Y, 0),
                EffectPlace.Chest => new(0, chest - Owner.Position.Y, 0),
                EffectPlace.Head => new(0, height - Owner.Position.Y, 0),
                _ => Vector3.Zero,
            };
            if (layer.Place is EffectPlace.Shot or EffectPlace.Lob or EffectPlace.Return) Fly(layer, emitter);
        }
    }

    void Fly(EffectLayer layer, ParticleEmitter emitter)
    {
        var shooter = Source == null ? GroundCombatManager.Instance.CurrentFighter : null;
        if ((Source ?? shooter?.GO) is not { } source) return;
        var start = Node.FromScreen(source.ToScreen.MapPoint(new SKPoint(0, -(shooter?.FXOffsetY ?? UsualChest))));
        var from = new Vector3(start.X, -start.Y, 0);
        var to = Vector3.Zero;
        if (layer.Place == EffectPlace.Return) (from, to) = (to, from);

        var arc = layer.Place == EffectPlace.Shot ? 0 : LobHeight;
        if (layer.Place == EffectPlace.Shot) emitter.Angle = float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X));
        emitter.Position = from;
        Tweens.Change(emitter, "flight", () => 0f, Move, 1, layer.Particles.Duration);

        void Move(float part) => emitter.Position = Vector3.Lerp(from, to, part) + new Vector3(0, 4 * arc * part * (1 - part), 0);
    }
}
