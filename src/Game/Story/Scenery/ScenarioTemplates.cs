/*
 * Turns scenery files in XML into trees of nodes. Register gives Templates a factory per file, and
 * Build runs when that factory is called: it makes the root, and Fill walks the elements below it.
 * Fill hands an element to the Add method for its name, which hangs a new node on the parent and
 * calls Fill again for what lies inside. The ScenarioController passed down collects the
 * variations and corners found on the way. A wrong element, group or picture path ends the build
 * with an exception.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.Scenario;

/// <summary>
/// Builds places from their files below "Scenarios/". A place is a tree of pictures; what else an element holds are the
/// components that move it, by class name. Places are given in the picture of 1920 x 1080 that fills the screen.
/// </summary>
public static class ScenarioTemplates
{
    const float Scale = PictureNode.UsualScale, Width = 1920, Height = 1080;

    /// <summary>
    /// Has to run before the first place is instantiated, as ScenarioManager does in OnCreate. The
    /// key is the file's path, which must equal SCENARIO_PATH_AREA plus the file name asked for.
    /// </summary>
    public static void Register(Templates templates, ContentFolder content)
    {
        foreach (var file in Files(content)) templates.Register(file.Path, () => Build(file));
    }

    /// <summary>
    /// The table of places is left out because ScenarioInfo reads it and it describes no scenery.
    /// </summary>
    internal static IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.All(ResourcesPath.SCENARIO_PATH_AREA).Where(file => file.Path != ResourcesPath.SCENARIO_PATH_DATA);

    internal static SceneObject Build(ContentFile file)
    {
        var root = file.ReadXml();
        // What lies on the table gets a plain node, so it neither grows with the window nor takes
        // part in the raising of the ground in battles.
        Node place = root.Flag("onTable") ? new() : new ScenarioPlace { IsDeep = root.Flag("deep") };
        var controller = new ScenarioController { canOnlyBase = root.Flag("canOnlyBase") };
        Fill(place, root, controller);
        place.Add(controller);
        return place;
    }

    static void Fill(Node node, XElement element, ScenarioController controller)
    {
        foreach (var child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case "Picture": AddPicture(node, child, controller); break;
                case "Particles": AddParticles(node, child, controller); break;
                case "Part": AddPart(node, child, controller); break;
                case "Variation": AddVariation(node, child, controller); break;
                case "Corner": AddCorner(node, child, controller); break;
                default:
                    // Any other name is tried as a component of the node itself, so a misspelt
                    // element stops the build here.
                    if (!AuthoredComponents.TryAdd(node, child)) throw child.Fault($"a place has no <{child.Name.LocalName}>");
                    break;
            }
        }
    }

    static void AddPicture(Node node, XElement element, ScenarioController controller)
    {
        // ScenarioPlace.Far looks only at its direct parent, so "far" has an effect just on
        // pictures right below the root of a place.
        var holder = element.Flag("far") ? node.AddChild(new ScenarioPlace.Far { Name = element.Text("name") }) : node;
        Fill(holder.AddChild(ReadPicture(element)), element, controller);
    }

    static void AddParticles(Node node, XElement element, ScenarioController controller)
    {
        var particles = new ParticleEmitter(ParticleEffect.Load(element, "effect")) { Name = element.Text("name") };
        Fill(node.AddChild(AtPoint(particles, element)), element, controller);
    }

    /// <summary>A group of the picture around it, which can be shown, hidden and moved by itself.</summary>
    static void AddPart(Node node, XElement element, ScenarioController controller)
    {
        var name = element.Need("name");
        // A part's own node is no PictureNode, so a part directly inside another part is refused,
        // too.
        if (node is not PictureNode { Picture: { } picture } whole || !picture.HasGroup(name))
            throw element.Fault($"the picture around it has no group \"{name}\"");
        // The node must bear the group's name, because ScenarioPart looks the group up by it.
        var part = node.AddChild(new Node(name) { Active = !element.Flag("hidden") });
        part.Add(new ScenarioPart()).ShowAsAuthored();
        whole.View.Pose[name].PassesBy = element.Flag("passesBy");
        Fill(part, element, controller);
    }

    static void AddVariation(Node node, XElement element, ScenarioController controller)
    {
        var variation = node.AddChild(new Node(element.Text("name")) { Active = false });
        // Joins the list in the order of the file, an outer variation before those inside it;
        // inserting one moves the later ones along.
        controller._variation.Add(variation);
        Fill(variation, element, controller);
    }

    /// <summary>A corner varies by itself, whatever the rest of the place shows.</summary>
    static void AddCorner(Node node, XElement element, ScenarioController controller)
    {
        var corner = node.AddChild(new Node(element.Text("name")));
        var varying = corner.Add(new ScenarioController { canOnlyBase = element.Flag("canOnlyBase") });
        controller.fixVariation.Add(varying);
        // Passing the corner's own controller keeps its variations out of the list of the place
        // around it.
        Fill(corner, element, varying);
    }

    /// <summary>
    /// Files count from the upper left corner downwards, nodes from the middle upwards: x 1440, y
    /// 270 becomes 480, 270, times Scale.
    /// </summary>
    static T AtPoint<T>(T node, XElement element) where T : Node =>
        node.At((element.Float("x") - Width / 2) * Scale, (Height / 2 - element.Float("y")) * Scale, 0, 0);

    /// <summary>
    /// A picture that fills the screen, or a thing that stands with its foot at x, y.
    /// Without a path it only holds others.
    /// </summary>
    static PictureNode ReadPicture(XElement element)
    {
        if (element.Text("path") is not { Length: > 0 } path)
            return AtPoint(new PictureNode { Name = element.Text("name"), Active = !element.Flag("hidden") }, element);
        var picture = PictureLibrary.Shipped.Find(path) ?? throw element.Fault($"there is no picture \"{path}\"");
        if (element.Text("without") is { Length: > 0 } unwanted) picture = picture.Without(unwanted.Split(' '));

        var scale = element.Float("scale", 1) * Scale;
        var node = new PictureNode(picture, scale) { Name = element.Text("name"), Active = !element.Flag("hidden") };
        if (GalaxyClock.IsIn(picture)) node.Add(new GalaxyClock());
        node.View.ReflectsAtSides = element.Attribute("x") == null;
        // Without an x the picture stays in the middle, and a y is ignored.
        if (node.View.ReflectsAtSides) return node;
        var foot = picture.Anchors.TryGetValue("foot", out var anchor) ? anchor : new(picture.Size.Width / 2, picture.Size.Height);
        // Moves the middle of the picture so that its foot meets the point. With 200 x 300 pixels,
        // no anchor and scale 1, the foot is 100, 300; at x 960, y 1080 the middle lies 540 - 150
        // = 390 below the centre, and the lower edge on that of the screen.
        return node.At(
            (element.Float("x") - Width / 2) * Scale + (picture.Size.Width / 2 - foot.X) * scale,
            (Height / 2 - element.Float("y")) * Scale - (picture.Size.Height / 2 - foot.Y) * scale);
    }
}
