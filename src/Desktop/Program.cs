using Desktop;
using Engine.Audio;
using Engine.Scene;
using Engine.Ui;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

try
{
    SDL_SetAppMetadata("Drovenar", null, "drovenar");
    if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException();
    using var window = new Window("Drovenar");
    using var loudspeakers = SoundDevice.TryOpen();
    var world = new World();
    world.Add(new Canvas()).AddChild(new FirstWords());
    world.Get<Sounds>().Player("PlaylistControllerIdle")?.Start("Main Menu Long");
    new GameHost(world, window, loudspeakers).Run();
    return 0;
}
catch (NoDisplayException trouble)
{
    Console.Error.WriteLine(trouble.Message);
    return 1;
}
finally
{
    SDL_Quit();
}

sealed class FirstWords : Node, IPointerClick
{
    public FirstWords() => Touchable = true;
    public void OnPointerClick(PointerData? data) => World.Get<Sounds>().Play("Interface Click");
    protected override void Draw(SKCanvas canvas)
    {
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "content/Fonts/Oxanium_800ExtraBold.ttf")), 34);
        using var paint = new SKPaint { Color = new(0xffffb84a), IsAntialias = true };
        canvas.DrawText("Drovenar", 240, 140, SKTextAlign.Center, font, paint);
    }
}
