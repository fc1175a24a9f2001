namespace Grimhold;

/// <summary>Keeps what the window shows at a moment, to be compared with what comes after. The key V takes another picture.</summary>
public sealed class TestCapture : Component
{
    public Node view;
    public Image _image;
    public Label _textTime;

    Camera _camera = null!;

    public static TestCapture? instance => Scene.Single<TestCapture>();

    /// <summary>Apart from the canvas here, which would take it for its own.</summary>
    protected override void OnCreated()
    {
        var eye = new Node("camera") { IsOn = false };
        _camera = eye.Add<Camera>();
        _camera.SeesCanvases = true;
        eye.SetParent(Node, keepWorldPlace: false);
    }

    protected override void OnFrame()
    {
        if (Keys.Pressed(Key.V) && !TextInput.IsTyping) Run(Capture());
    }

    /// <summary>The picture that is shown goes; without one a new one is taken.</summary>
    public void CaptureOrClose()
    {
        if (view.IsOn) Close();
        else Run(Capture());
    }

    void Close() => view.IsOn = _camera.Node.IsOn = false;

    IEnumerator<Wait> Capture()
    {
        Close();
        double before = GameTime.Now;
        if (Camera.Main is { } main)
        {
            _camera.Node.WorldPosition = main.Node.WorldPosition;
            _camera.HalfHeight = main.HalfHeight;
        }
        _camera.PictureSize = Screen.Area.Size;
        _camera.Draws = true;
        _camera.Node.IsOn = true;
        yield return Wait.FrameEnd;
        _camera.Draws = false;
        _image.Sprite = _camera.Picture;
        view.Box!.Size = _camera.PictureSize;
        _textTime.Text = $"Before: {before:0.000} --- After: {GameTime.Now:0.000}";
        view.IsOn = true;
    }
}
