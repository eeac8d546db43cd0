// The 2D engine: a tree of nodes, drawn each frame through OpenGL ES 2.0. Including this header gives everything.
//
// Reading order: Object (lifetime) → Node (the tree, its timers and actions) → Sprite, Label, Menu, Layer (what is on
// screen) → Actions → Director (scenes and the frame) → the services below.
//
// Space: the origin is the bottom left, y grows upwards, angles are degrees clockwise. World space is window pixels;
// the engine has no design resolution. Everything runs on the main thread except what says otherwise.
#pragma once

#include "engine/Actions.h"
#include "engine/Archive.h"
#include "engine/Audio.h"
#include "engine/Callback.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Geometry.h"
#include "engine/Http.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Log.h"
#include "engine/Menu.h"
#include "engine/Node.h"
#include "engine/Object.h"
#include "engine/Particles.h"
#include "engine/Renderer.h"
#include "engine/RenderTexture.h"
#include "engine/Settings.h"
#include "engine/Sprite.h"
#include "engine/TextField.h"
#include "engine/Texture.h"
#include "engine/Touch.h"
